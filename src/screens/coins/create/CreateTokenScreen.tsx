import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import CreateTokenForm from './CreateTokenForm'

/** Mints a new coin on the Quorlan chain; its whole supply goes to the account in use. */
const CreateTokenScreen = () => (
  <>
    <Header title="Mint a privacy coin" />
    <CreateTokenForm />
  </>
)

export default withLayout_2(CreateTokenScreen)
