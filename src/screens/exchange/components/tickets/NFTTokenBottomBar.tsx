/** The place under the exchange's forms for a notice about tickets. There is none to give. */
const NFTTokenBottomBar = () => null

export default NFTTokenBottomBar
