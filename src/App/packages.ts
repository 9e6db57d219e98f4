// The large packages that every start needs and that don't depend on the network. A browser keeps for the next visit
// only the code that it compiled while the script first ran; loaded later, with `Root`, they are compiled every time.
import '@react-navigation/native'
import '@react-navigation/native-stack'
import 'axios'
import 'bignumber.js'
import 'chain-sdk'
import 'react-native-safe-area-context'
import 'react-redux'
import 'redux-persist'
import 'reselect'
