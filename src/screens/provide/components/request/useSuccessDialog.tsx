/*
 * Keeps a success dialog hidden until `onSuccess` is called, and hands it back as `beside` for the
 * caller to draw.
 */
import { useState } from 'react'
import SuccessModal from '@/components/modals/SuccessModal'

export interface SuccessProps {
  onSuccess: () => void
}

interface Texts {
  title: string
  description: string
  extraInfo?: string
  buttonTitle: string
}

/** The dialog that ends a flow; its button calls `leave`. */
export const useSuccessDialog = (texts: Texts, leave: () => void) => {
  const [visible, setVisible] = useState(false)
  const close = () => {
    // Hidden first, so the dialog doesn't stay open if the screen is still mounted after `leave`.
    setVisible(false)
    leave()
  }
  return {
    onSuccess: () => setVisible(true),
    beside: <SuccessModal {...texts} visible={visible} closeSuccessDialog={close} />,
  }
}
