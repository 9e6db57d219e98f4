import { useMemo, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useParam } from '@/utils/navigation/useNavigation'

export interface ItemSearchProps {
  items: readonly string[]
  onSearch: (text: string) => void
}

/** Gives a picker the texts of its parameter `items`, narrowed to those that contain what was typed. */
export const withItemSearch = (Screen: ComponentType<ItemSearchProps>) =>
  function WithItemSearch() {
    const offered: unknown = useParam('ItemSelectScreen', 'items')
    const [text, onSearch] = useState('')
    const items = useMemo(() => {
      const needle = text.trim().toLowerCase()
      return Array.isArray(offered) ? (offered as string[]).filter(item => item.toLowerCase().includes(needle)) : []
    }, [offered, text])
    return (
      <HocWrapper>
        <Screen items={items} onSearch={onSearch} />
      </HocWrapper>
    )
  }
