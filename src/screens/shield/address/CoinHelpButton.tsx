import BtnInfo from '@/components/buttons/BtnInfo'
import { setSelectedPrivacy } from '@/screens/coins/state/selectedPrivacySlice'
import { THEME_KEYS, themeModeSelector } from '@/theme/themeSlice'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'

interface CoinHelpButtonProps {
  tokenId?: string
  label: string
  onOpen: () => void
}

/** Opens a page about the selected coin, which in the address screen's first second is still another one. */
const CoinHelpButton = ({ tokenId, label, onOpen }: CoinHelpButtonProps) => {
  const dispatch = useAppDispatch()
  const isBlack = useAppSelector(themeModeSelector) !== THEME_KEYS.DARK_THEME
  const open = () => {
    if (tokenId) dispatch(setSelectedPrivacy(tokenId))
    onOpen()
  }
  return <BtnInfo accessibilityLabel={label} isBlack={isBlack} onPress={open} />
}

export default CoinHelpButton
