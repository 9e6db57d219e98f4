/*
 * Serves a small web site whose start page links to each article by its key in ARTICLES. The
 * article route turns the path back into that key and looks it up, while the product pages are
 * fixed text. The links assume that the site is mounted at /community.
 */
import { Hono } from 'hono'
import { html } from 'hono/html'
import { ARTICLES } from '../seed/articles'
import { page } from './page'

/** The community web site: a start page, its articles and the product pages. */
export const community = () =>
  new Hono()
    .get('/', c =>
      c.html(
        page(
          'Community',
          html`<h1>Community</h1>
            <p class="soft">News and answers around the wallet and the chain.</p>
            <div class="card">
              ${Object.entries(ARTICLES).map(
                ([path, { title }]) =>
                  html`<a class="row" href="/community/t/${path}"><span>${title}</span><span>›</span></a>`,
              )}
            </div>`,
        ),
      ),
    )
    .get('/t/*', c => {
      // Cuts everything up to the last "/t/", wherever the site is mounted. The wildcard route
      // lets a key hold slashes: /community/t/a/b looks up "a/b".
      const article = ARTICLES[c.req.path.replace(/^.*\/t\//, '')]
      // An unknown key gets the same layout with substitute texts and status 404.
      return c.html(
        page(
          article?.title ?? 'Not found',
          html`<h1>${article?.title ?? 'This article is gone'}</h1>
            <div class="card">
              ${(article?.text ?? ['Its address may have changed. The start page lists what there is.']).map(
                text => html`<p>${text}</p>`,
              )}
            </div>
            <p><a href="/community">Community</a></p>`,
        ),
        article ? 200 : 404,
      )
    })
    .get('/node.html', c =>
      c.html(
        page(
          'Node',
          html`<h1>shadeNode</h1>
            <p class="card">A small device for your shelf that helps to run the chain and earns QIV.</p>`,
        ),
      ),
    )
    .get('/get-the-app', c =>
      c.html(
        page(
          'Get the app',
          html`<h1>Get the app</h1>
            <p class="card">You have the newest version: the local network publishes no other.</p>`,
        ),
      ),
    )
