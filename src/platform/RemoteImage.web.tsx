const cover = { position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' } as const

// A browser keeps pictures by itself, and the first tab is spared the phones' package.
export const RemoteImage: typeof import('./RemoteImage').RemoteImage = ({ uri, testID, onLoadEnd, onError }) => (
  <img
    src={uri}
    alt=""
    loading="lazy"
    style={cover}
    data-testid={testID}
    onLoad={onLoadEnd}
    onError={() => {
      onError()
      onLoadEnd()
    }}
  />
)
