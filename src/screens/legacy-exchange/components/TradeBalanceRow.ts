export { default } from '@/components/common/Balance'
