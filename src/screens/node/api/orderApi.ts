import { ShadeTokenModel } from '@/screens/coins/models/ShadeTokenModel'
import { apiServiceClient } from '@/services/apiServiceClient'

export interface DeviceOrder {
  OrderID: string
  /** The payment address that is to be paid. */
  Address: string
  /** In dollars. */
  TotalPrice: number | string
  /** In whole coins. */
  TotalAmount: number | string
}

export interface ShopConfig {
  /** JSON text of the partners' prices. */
  BuyNodeShadeTokensPartner?: string
  MinerShipInfo?: string
}

/** Ordering a device from the maker. */
export const orderApi = {
  getShippingFee: (
    AddressCity: string,
    AddressCountry: string,
    AddressPostalCode: string,
    AddressRegion: string,
    AddressStreet: string,
    TokenID: string | undefined,
  ) =>
    apiServiceClient.post<{ ShippingFee?: number } | undefined>('order/shipping-fee', {
      AddressCity,
      AddressCountry,
      AddressPostalCode,
      AddressRegion,
      AddressStreet,
      TokenID,
    }),

  checkOutOrder: (
    Email: string,
    AddressCountry: string,
    AddressStreet: string,
    AddressCity: string,
    AddressRegion: string,
    AddressPostalCode: string,
    PhoneNumber: string | undefined,
    TokenID: string,
    Quantity: number,
    LastName: string,
    FirstName: string,
  ) =>
    apiServiceClient.post<DeviceOrder | undefined>('order/quorlan/checkout', {
      LastName,
      FirstName,
      AddressStreet,
      AddressRegion,
      AddressCity,
      AddressPostalCode,
      AddressCountry,
      PhoneNumber,
      TokenID,
      Quantity,
      TaxCountry: AddressCountry,
      Email,
    }),

  getSystemConfig: () => apiServiceClient.get<ShopConfig | undefined>('system/configs'),
}

type CoinRow = ConstructorParameters<typeof ShadeTokenModel>[0]

export const getShadeTokenSupportForBuyingDevice = async (): Promise<ShadeTokenModel[]> =>
  ((await apiServiceClient.get<CoinRow[] | undefined>('order/tokens-support')) ?? []).map(
    row => new ShadeTokenModel(row),
  )

/** In dollars. */
export const getNodePrice = () => apiServiceClient.get<number>('order/price')
