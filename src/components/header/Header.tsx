import { createContext, memo, useContext, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import BtnCircleBack from '@/components/buttons/BtnCircleBack'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View2 from '@/components/core/View2'
import HeaderSearchBox from '@/components/header-search/HeaderSearchBox'
import { styled, styledHeaderTitle } from '@/components/header-search/headerStyles'
import { withHeaderSearch, type HeaderSearchProps } from '@/components/header-search/withHeaderSearch'
import SearchIcon from '@/components/icons/SearchIcon'
import { SafeArea } from '@/components/layout/SafeArea'
import { onBackKey } from '@/platform/backKey'
import { useColors } from '@/theme/useColors'
import { useFocus } from '@/utils/navigation/useNavigation'
import AccountSelectButton, { type AccountSelectButtonProps } from './AccountSelectButton'
import { useBackAction } from './useBackAction'

export interface HeaderProps extends Pick<AccountSelectButtonProps, 'ignoredAccounts' | 'handleSelectedAccount'> {
  title: string
  /** Also styles the text of the store's search field. */
  titleStyled?: StyleProp<TextStyle>
  /** Stands right after the title. */
  customHeaderTitle?: ReactNode
  styledContainerHeaderTitle?: StyleProp<ViewStyle>
  /** A tap on the title opens the search box, for good. */
  canSearch?: boolean
  /** Shows the search box from the start. */
  autoFocus?: boolean
  /** The search text goes to `onTextSearchChange` in place of the store. */
  isNormalSearch?: boolean
  placeHolder?: string
  onTextSearchChange?: (text: string) => void
  /** Called when the plain search box loses the focus. */
  onSubmit?: () => void
  rightHeader?: ReactNode
  accountSelectable?: boolean
  disableAccountButton?: boolean
  /** Replaces the step back in the navigator, for the hardware key too. */
  onGoBack?: () => void
  hideBackButton?: boolean
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  // The title gives way, not what stands beside it.
  title: { flexShrink: 1 },
  search: { marginLeft: 8 },
  account: { marginLeft: 8 },
})

type TitleProps = Pick<
  HeaderProps,
  'title' | 'rightHeader' | 'titleStyled' | 'canSearch' | 'customHeaderTitle' | 'styledContainerHeaderTitle'
> &
  HeaderSearchProps

export const HeaderContext = createContext<{ headerProps: TitleProps }>({
  headerProps: { title: '', toggleSearch: false, onHandleSearch: () => {} },
})

/** The title's line. Drawn inside a header only. */
export const HeaderTitle = () => {
  const { title, titleStyled, canSearch, onHandleSearch, customHeaderTitle, styledContainerHeaderTitle } =
    useContext(HeaderContext).headerProps
  const { text1 } = useColors()
  const content = (
    <>
      <View style={[styledHeaderTitle.containerTitle, styles.title, styledContainerHeaderTitle]}>
        <Text
          numberOfLines={1}
          style={[styledHeaderTitle.title, canSearch && styledHeaderTitle.searchStyled, titleStyled]}
        >
          {title}
        </Text>
      </View>
      {customHeaderTitle}
    </>
  )
  if (!canSearch) return <View style={styledHeaderTitle.container}>{content}</View>
  return (
    <TouchableOpacity style={styledHeaderTitle.container} onPress={onHandleSearch}>
      {content}
      <View style={styles.search}>
        <SearchIcon color={text1} />
      </View>
    </TouchableOpacity>
  )
}

const HeaderView = ({
  title,
  titleStyled,
  customHeaderTitle,
  styledContainerHeaderTitle,
  canSearch = false,
  toggleSearch,
  onHandleSearch,
  autoFocus = false,
  isNormalSearch = false,
  placeHolder = '',
  onTextSearchChange,
  onSubmit,
  rightHeader,
  accountSelectable = false,
  disableAccountButton = false,
  ignoredAccounts,
  handleSelectedAccount,
  onGoBack,
  hideBackButton = false,
  style,
}: HeaderProps & HeaderSearchProps) => {
  const back = useBackAction(onGoBack)

  // What this gives back ends the listening when the screen loses the focus.
  useFocus(() =>
    onBackKey(() => {
      back()
      return true
    }),
  )

  const headerProps = {
    title,
    rightHeader,
    titleStyled,
    canSearch,
    toggleSearch,
    onHandleSearch,
    customHeaderTitle,
    styledContainerHeaderTitle,
  }

  return (
    <HeaderContext value={{ headerProps }}>
      <SafeArea>
        <View2 style={[styled.container, style]}>
          {!hideBackButton && <BtnCircleBack onPress={back} />}
          {toggleSearch || autoFocus ? (
            <HeaderSearchBox
              title={title}
              inputStyle={titleStyled}
              isNormalSearch={isNormalSearch}
              placeHolder={placeHolder}
              onChange={onTextSearchChange}
              onSubmit={onSubmit}
            />
          ) : (
            <HeaderTitle />
          )}
          {rightHeader}
          {accountSelectable && (
            <View style={styles.account}>
              <AccountSelectButton
                disabled={disableAccountButton}
                ignoredAccounts={ignoredAccounts}
                handleSelectedAccount={handleSelectedAccount}
              />
            </View>
          )}
        </View2>
      </SafeArea>
    </HeaderContext>
  )
}

/** The line at the top of a screen: back button, title or search box, and what a screen adds at the right. */
const Header = memo(withHeaderSearch(HeaderView))

export default Header
