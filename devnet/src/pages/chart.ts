/*
 * Serves a page with a price chart, and the charting library it needs from the installed package.
 * The page draws nothing by itself: it announces that it is ready, then waits for messages with
 * options and candles, and draws the chart anew for each one. It runs in a phone's web view or in
 * a frame, and both ways share the same message format.
 */
import { readFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { Hono } from 'hono'

// The package doesn't export its script for pages, only its manifest.
const LIBRARY = join(
  dirname(require.resolve('lightweight-charts/package.json')),
  'dist/lightweight-charts.standalone.production.js',
)

/**
 * Runs in the browser, but as a template string it is evaluated here first, so backslashes and
 * dollar braces need escaping. A message is the prefix followed by JSON with chartConfigs and
 * candles. For equal times the last candle wins: times 3, 1, 3 become 1, 3 with the later value at
 * 3. The old chart is removed before a new one is created, or both would stand in the box. The
 * announcement is retried every 200 ms until there is a web view or a parent frame to tell.
 */
const SCRIPT = `
var PREFIX = 'configsChart|'
var box = document.getElementById('chart')
var chart

function draw(configs, candles) {
  var options = configs.lwChartOptions
  // The library takes points in rising order only, and one for each time.
  var byTime = new Map()
  candles.forEach(function (candle) { byTime.set(candle.time, { time: candle.time, value: candle.value }) })
  var points = Array.from(byTime.values()).sort(function (one, other) { return one.time - other.time })

  if (chart) chart.remove()
  document.body.style.background = options.layout.backgroundColor
  chart = LightweightCharts.createChart(box, Object.assign({}, options, {
    // The app knows its window only; the frame may be narrower.
    width: Math.min(configs.lwChartConfigs.width, innerWidth || Infinity),
    height: configs.lwChartConfigs.height,
    rightPriceScale: Object.assign({ entireTextOnly: true }, options.rightPriceScale),
    layout: { background: { color: options.layout.backgroundColor }, textColor: options.layout.textColor },
    // A drag up or down scrolls the screen around the chart.
    handleScroll: { vertTouchDrag: false },
  }))
  var series = chart.addSeries(LightweightCharts.AreaSeries, configs.areaStickConfigs)
  series.applyOptions(configs.areaStickOptions)
  series.setData(points)
  chart.timeScale().fitContent()
  box.setAttribute('aria-label', 'Price chart of ' + points.length + ' points')
}

function receive(event) {
  // In a frame only the app is listened to; a phone's web view names no sender.
  if (event.source && event.source !== parent) return
  if (typeof event.data !== 'string' || event.data.indexOf(PREFIX) !== 0) return
  var message = JSON.parse(event.data.slice(PREFIX.length))
  draw(message.chartConfigs, message.candles)
}

// Android hands the app's messages to the document, iOS and browsers to the window.
document.addEventListener('message', receive)
addEventListener('message', receive)

// On Android the way to the app may come only with the end of the load.
addEventListener('load', function announce() {
  var ready = JSON.stringify({ initted: true })
  if (window.ReactNativeWebView) ReactNativeWebView.postMessage(ready)
  else if (parent !== window) parent.postMessage(ready, '*')
  else setTimeout(announce, 200)
})`

/**
 * The order in the body matters: the script looks up the chart's box as soon as it runs, and draw
 * needs the global that the library sets. The script is inserted unescaped, so it must not contain
 * a closing script tag.
 */
const PAGE = `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width,initial-scale=1" />
    <title>Price chart</title>
    <style>body{margin:0;overflow:hidden;background:#303030}</style>
  </head>
  <body>
    <div id="chart" role="figure"></div>
    <script src="/chart/library.js"></script>
    <script>${SCRIPT}</script>
  </body>
</html>`

/** The page that draws a pool's price from what the wallet posts to it. It asks no service itself. */
export const chart = () =>
  new Hono()
    .get('/', c => c.html(PAGE))
    .get('/library.js', async c =>
      c.body(await readFile(LIBRARY), 200, {
        'Content-Type': 'text/javascript; charset=utf-8',
        'Cache-Control': 'public, max-age=86400',
      }),
    )
