/*
 * Lays out a page inside a `ModalWindow`: a safe area, then a header if one is due, then the
 * children. Props that it doesn't name go to the window after its own, so a caller's
 * `animationType` or `onRequestClose` replaces the one set here. The safe area leaves out the
 * bottom edge, so content that must stay clear of the system's bar there has to see to it itself.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { Glyph } from '@/components/icons/Glyph'
import { useColors } from '@/theme/useColors'
import { modalStyles as styles } from './modalStyles'
import ModalWindow, { type ModalWindowProps } from './ModalWindow'
import SafeAreaView from './SafeAreaView'
import Text from './Text'
import TouchableOpacity from './TouchableOpacity'

interface ModalProps extends ModalWindowProps {
  /** Called by the close button and, with `closeOnBack`, by the system's back key. */
  close?: () => void
  headerText?: string
  /**
   * True is not enough: the header also needs `close` or a `headerText`.
   */
  isShowHeader?: boolean
  /**
   * False leaves the back key without effect, while the close button goes on working.
   */
  closeOnBack?: boolean
  /**
   * Applies inside the safe area, to the view around both header and children, and wins over the
   * base style.
   */
  containerStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/**
 * Takes the place of `close` when there is none or the back key may not use it, so that
 * `onRequestClose` is still a function.
 */
const nothing = () => {}

/** A full-screen page over the current screen, with a header that closes it. */
const Modal = ({
  close,
  headerText,
  isShowHeader = true,
  closeOnBack = true,
  transparent = false,
  containerStyle,
  children,
  ...rest
}: ModalProps) => {
  const { background2, text1 } = useColors()
  return (
    <ModalWindow
      transparent={transparent}
      animationType="fade"
      onRequestClose={(closeOnBack && close) || nothing}
      {...rest}
    >
      <SafeAreaView
        edges={['top', 'left', 'right']}
        style={[styles.containerSafeView, { backgroundColor: transparent ? 'transparent' : background2 }]}
      >
        <View style={[styles.container, containerStyle]}>
          {isShowHeader && (close || headerText) && (
            <View style={styles.header}>
              <TouchableOpacity style={styles.closeBtn} onPress={close} accessibilityLabel="Close">
                <Glyph name="close" size={30} color={text1} />
              </TouchableOpacity>
              <Text style={styles.headerText} numberOfLines={1} ellipsizeMode="tail">
                {headerText}
              </Text>
            </View>
          )}
          {children}
        </View>
      </SafeAreaView>
    </ModalWindow>
  )
}

export default Modal
