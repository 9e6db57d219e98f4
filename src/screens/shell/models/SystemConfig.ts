/** What the API service tells every wallet about itself. */
export interface SystemConfig {
  disableDecentralized?: unknown
}
