// The first run draws the same view without a route, so it lies with the components.
export { default } from '../components/backup-keys/BackupKeys'
