// The header with what a screen needs to filter its list by the header's search.
export { default } from './Header'
export { searchBoxConfig } from '@/components/header-search/searchBoxConfig'
export { useSearchBox } from '@/components/header-search/useSearchBox'
