import { setToastHost } from '@/services/toast'

/** Gets the text of every toast, anew for each test of the file. */
export const watchToasts = (): jest.Mock<void, [string]> => {
  const toast = jest.fn()
  let stop: () => void
  beforeEach(() => {
    toast.mockClear()
    stop = setToastHost(({ message }) => toast(message))
  })
  afterEach(() => stop())
  return toast
}
