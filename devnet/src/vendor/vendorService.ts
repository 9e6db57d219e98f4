/*
 * Answers HTTP calls about a vendor's accounts and products from the `Vendor` object it is given,
 * which holds the state between requests. Signing up or in returns an account with its tokens. The
 * product routes take the token from the Authorization header, and their middleware puts its user
 * in the context, where the handlers read it to search that user's products.
 */
import { Hono, type Context } from 'hono'
import { textOf } from '../http/reply'
import { LATEST_FIRMWARE, type Vendor, type VendorUser } from './vendor'

const done = (c: Context, data: unknown) => c.json({ status: 1, data })
/**
 * A refusal goes out with HTTP 200, so a client has to read `status` to notice it. An unknown
 * token gets a 401 instead.
 */
const failed = (c: Context, message: string) => c.json({ status: 0, data: { message } })
const unknownToken = (c: Context) => c.json({ status: 0, data: { message: 'The token is not valid.' } }, 401)

const tokenOf = (c: Context) => /^Halvern (.+)$/.exec(c.req.header('Authorization') ?? '')?.[1] ?? ''

const formOf = (c: Context) => c.req.parseBody().catch(() => ({}))

const accountOf = ({ id, email, token, refreshToken, createdAt }: VendorUser) => ({
  id,
  email,
  token,
  access_token: token,
  refresh_token: refreshToken,
  created_at: new Date(createdAt).toISOString(),
  fullname: '',
  user_hash: '',
  last_update_task: '',
  birth: '',
  city: '',
  code: '',
  country: '',
  credit: 0,
  gender: '',
  phone: '',
})

/** The vendor's account service. Writes are forms; replies are {status, data}, with 1 for success. */
export const vendorService = (vendor: Vendor) => {
  // Sign-up and sign-in differ in the function and the refusal text. `how` is called apart from
  // `vendor`, so it has to work without `this`.
  const enter = (how: Vendor['signIn'], refusal: string) => async (c: Context) => {
    const form = await formOf(c)
    const [email, password] = [textOf(form, 'email'), textOf(form, 'password')]
    if (!email || !password) return failed(c, 'E-mail and password are needed.')
    const user = how(email, password)
    return user ? done(c, accountOf(user)) : failed(c, refusal)
  }
  const productsOf = ({ id }: VendorUser) => vendor.products.values().filter(product => product.user_id === id)
  // Another user's product gets the same answer as one that doesn't exist.
  const ownProduct = (user: VendorUser, id: unknown) => productsOf(user).find(product => product.product_id === id)

  const products = new Hono<{ Variables: { user: VendorUser } }>()
    .use(async (c, next) => {
      // This middleware stands before the routes and so guards them: returning without `next()`
      // ends the request before a handler runs.
      const user = vendor.byToken(tokenOf(c))
      if (!user) return unknownToken(c)
      c.set('user', user)
      await next()
    })
    .get('/verify-code', c => {
      const product = productsOf(c.get('user')).find(({ verify_code }) => verify_code === c.req.query('verify_code'))
      return product ? done(c, { product }) : failed(c, 'No device has reported this code.')
    })
    .get('/list', c => done(c, productsOf(c.get('user'))))
    .put('/', async c => {
      const form = await formOf(c)
      const product = ownProduct(c.get('user'), textOf(form, 'product_id'))
      if (!product) return failed(c, 'There is no such product.')
      // A new record replaces the old one under the same id. An empty name keeps the present one.
      const renamed = { ...product, product_name: textOf(form, 'product_name') || product.product_name }
      vendor.products.set(product.product_id, renamed)
      return done(c, renamed)
    })
    .delete('/remove', c => {
      const product = ownProduct(c.get('user'), c.req.query('product_id'))
      if (!product) return failed(c, 'There is no such product.')
      vendor.products.remove(product.product_id)
      return done(c, {})
    })

  return new Hono()
    .post('/v4/user/signup', enter(vendor.signUp, 'This e-mail has an account already.'))
    .post('/v4/auth', enter(vendor.signIn, 'E-mail or password is wrong.'))
    .post('/v4/refresh-token', c => {
      // The refresh token comes in the same header as an access token would, but has its own
      // lookup. The reply holds no new refresh token.
      const user = vendor.byRefreshToken(tokenOf(c))
      return user ? done(c, { token: user.token }) : unknownToken(c)
    })
    .get('/v4/system-version', c => done(c, { version: LATEST_FIRMWARE }))
    .route('/v4/product', products)
}
