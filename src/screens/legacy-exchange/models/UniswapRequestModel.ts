export interface UniswapRequestRow {
  ID: number
  Status: number
  EthereumTx: string
}

/** A request to an outside exchange, as the API service keeps it. */
export class UniswapRequestModel {
  id!: number
  status!: number
  txId!: string

  constructor(row?: UniswapRequestRow) {
    if (row) Object.assign(this, { id: row.ID, status: row.Status, txId: row.EthereumTx })
  }
}
