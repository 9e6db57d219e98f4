/*
 * Answers the wallet's requests about provisions over HTTP. Reads take the account from an address
 * in the request and turn its books into the wallet's form. Changes first pass the checks on
 * captcha token, proof or signature, and only then reach the service, which throws if the balance
 * or amount doesn't allow them. A change is answered with true once it is in the books; payment or
 * credit follows later.
 */
import { Hono, type Context } from 'hono'
import type { Sessions } from '../api/session'
import type { Chain } from '../chain/types'
import { bodyOf, reply, requiredText, textOf, type Body } from '../http/reply'
import { QIV } from '../seed/coins'
import type { Captcha } from './captcha'
import { ownerOf, reportedProvision, resentProvision, signedRequest, wrong } from './proofs'
import type { Provide } from './provide'
import { EntryType, Status, termOf } from './staker'
import { findTerm } from './terms'
import { configToWire, entryToWire, rowToWire } from './wire'

interface Options {
  chain: Chain
  provide: Provide
  captcha: Captcha
  sessions: Sessions
}

const MAX_PAGE_SIZE = 100

/**
 * Missing, unreadable, zero and negative values all become 1, and 2.7 becomes 2.
 */
const countIn = (c: Context, name: string) => Math.max(1, Math.floor(Number(c.req.query(name))) || 1)

/** The Provide service's share of the API service. */
export const provideRoutes = ({ chain, provide, captcha, sessions }: Options) => {
  /** One token, one request: the same one sent twice does its work once. */
  const byHuman = (work: (body: Body) => void) => async (c: Context) => {
    const body = await bodyOf(c)
    // Path and whole body together tell a repeat from another request that uses the same token. A
    // repeat also gets true, without doing the work.
    captcha.redeem(textOf(body, 'g-recaptcha-response'), `${c.req.path} ${JSON.stringify(body)}`, () => work(body))
    return reply(c, true)
  }

  const report = (body: Body) => provide.report(ownerOf(body.ShadeStakeAddress), reportedProvision(body))

  const migrate = (body: Body) => {
    const { owner, amount } = signedRequest(body)
    const term = findTerm(Number(body.TermID))
    // A missing or unknown TermID finds no term and ends here too, as do the flexible ones, whose
    // months are 0.
    if (!term?.months || term.coin.tokenID !== QIV) wrong('QIV has no such lock term.')
    provide.migrate(owner, term, amount)
  }

  const withdrawRewards = (body: Body) => {
    const { owner, amount } = signedRequest(body)
    if (amount) wrong('Rewards are withdrawn whole, with the amount 0.')
    provide.withdrawRewards(owner)
  }

  const withdrawProvision = (body: Body) => {
    const { owner, amount } = signedRequest(body)
    provide.withdrawProvision(owner, requiredText(body, 'TokenID'), amount)
  }

  // The session check is registered first and so runs before each of the routes below.
  const routes = new Hono()
    .use(sessions.check)
    .get('/configs', c => reply(c, configToWire()))
    .get('/balance-info', c => {
      const staker = provide.stakerOf(ownerOf(c.req.query('shade_stake_address')))
      const rows = staker.rows.map(row => rowToWire(row, staker))
      return reply(c, rows)
    })
    .get('/history', c => {
      const address = c.req.query('shade_stake_address') ?? ''
      const types = c.req.query('type')?.split(',').map(Number)
      const { entries } = provide.stakerOf(ownerOf(address))
      // Entries are kept oldest first and shown newest first. A type of 1,8 asks for provisions
      // and migrations; without it all are taken.
      const asked = entries.filter(({ type }) => types?.includes(type) ?? true).reverse()
      const size = Math.min(countIn(c, 'limit'), MAX_PAGE_SIZE)
      // Page 2 with a limit of 10 skips 10 entries and takes the next 10. Past the end the page is
      // empty, while Total still counts all that match.
      const page = asked.slice((countIn(c, 'page') - 1) * size).slice(0, size)
      return reply(c, { Items: page.map(entry => entryToWire(entry, address)), Total: asked.length })
    })
    .post('/check-provision-pending', async c => {
      const body = await bodyOf(c)
      const { entries } = provide.stakerOf(ownerOf(body.ShadeStakeAddress))
      const open = entries.filter(({ type, status }) => type === EntryType.provide && status === Status.pending)
      const isPending = open.some(entry => termOf(entry).coin.tokenID === body.TokenID)
      return reply(c, isPending)
    })
    .post('/create-stake', async c => {
      const body = await bodyOf(c)
      // This older report doesn't go through byHuman and needs no token. It gets the chain and the
      // service's time because it may count only after a wait.
      provide.report(ownerOf(body.ShadeStakeAddress), resentProvision(body, chain, provide.now()))
      return reply(c, true)
    })
    .post('/submit-rawdata', byHuman(report))
    .post('/migrate-to-qiv-lock', byHuman(migrate))
    .post('/withdraw-reward', byHuman(withdrawRewards))
    .post('/create-unstake', byHuman(withdrawProvision))

  return new Hono().route('/', routes)
}
