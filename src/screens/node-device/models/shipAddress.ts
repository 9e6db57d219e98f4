/** Where an order goes, as typed. A field that was never set is absent. */
export interface ShipAddress {
  country?: string
  /** Two capitals; this, not the name, goes to the shop. */
  countryCode?: string
  region?: string
  city?: string
  address?: string
  postalCode?: string
  firstName?: string
  lastName?: string
  email?: string
  phone?: string
  /** Dollars for one device, as the shop last named them for this address. */
  shippingFee?: number
}

export const isDomestic = ({ countryCode }: ShipAddress): boolean => countryCode === 'US'

export const canShipTo = ({ email, firstName, lastName, address, country, postalCode }: ShipAddress): boolean =>
  [email, firstName, lastName, address, country, postalCode].every(Boolean)

/** A parcel that crosses the border needs a phone number too. */
export const isComplete = (contact: ShipAddress): boolean =>
  canShipTo(contact) && (isDomestic(contact) || !!contact.phone)
