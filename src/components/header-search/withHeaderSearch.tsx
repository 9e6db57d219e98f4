import { useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'

export interface HeaderSearchProps {
  /** Whether the search box has taken the title's place. It stays for as long as the header. */
  toggleSearch: boolean
  onHandleSearch: () => void
}

/** Gives a header its search toggle. */
export const withHeaderSearch = <Props extends { canSearch?: boolean }>(
  Header: ComponentType<Props & HeaderSearchProps>,
) => {
  const HeaderWithSearch = (props: Omit<Props, keyof HeaderSearchProps>) => {
    const [toggleSearch, setToggleSearch] = useState(false)
    const own = props as Props
    return (
      <HocWrapper>
        <Header {...own} toggleSearch={toggleSearch} onHandleSearch={() => own.canSearch && setToggleSearch(true)} />
      </HocWrapper>
    )
  }
  return HeaderWithSearch
}
