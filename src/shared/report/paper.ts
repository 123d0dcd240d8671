import { esc } from './esc';

// The blocks of a document, for the app and for the pages of the platform. Texts come in as they are, except `content`
// and the values of `factRows`.

/** How a document writes numbers and dates, by its own language. */
export const LOCALES: Record<string, string> = { tr: 'tr-TR', de: 'de-DE', en: 'en-GB' };

type Sheet = { land?: unknown; brand?: string | null; foot?: string | null; printed: string; content: string };

/** The paper: the rows above and below the content are repeated on every page and are its margins. */
export const sheet = ({ land, brand, foot, printed, content }: Sheet) =>
  [
    `<div class="tkdoc-sheet${land ? ' tkdoc-land' : ''}"><table class="tkdoc-frame">`,
    '<thead><tr><td></td></tr></thead>',
    '<tfoot><tr><td><div class="tkdoc-foot">',
    `<span>${esc(brand || 'TAVIK')}${foot ? ` · ${esc(foot)}` : ''}</span><span>${esc(printed)}</span>`,
    '</div></td></tr></tfoot>',
    `<tbody><tr><td><div class="tkdoc">${content}</div></td></tr></tbody></table></div>`,
  ].join('');

type Title = { logo: string; title?: string | null; sub?: string | null; badge?: string | null };

export const titleBlock = ({ logo, title, sub, badge }: Title) =>
  [
    `<div class="tkdoc-head"><img src="${esc(logo)}" alt=""><div class="tt"><h1>${esc(title)}</h1>`,
    sub ? `<div class="sub">${esc(sub)}</div>` : '',
    '</div>',
    badge ? `<span class="badge">${esc(badge)}</span>` : '',
    '</div><div class="tkdoc-rule"></div>',
  ].join('');

export const factRows = (rows: [label: unknown, markup: string][]) =>
  `<div class="tkdoc-meta">${rows.map(([label, value]) => `<div><span>${esc(label)}</span>${value}</div>`).join('')}</div>`;

export const signatures = (captions?: string[] | null) =>
  captions?.length
    ? `<div class="tkdoc-sign">${captions.map(caption => `<div>${esc(caption)}</div>`).join('')}</div>`
    : '';

/** Berlin's time, wherever the phone is: two prints of one document can be told apart in both companies. */
export function printTime(now: Date, lang = '', timeZone = 'Europe/Berlin'): string {
  const locale = LOCALES[lang] ?? 'tr-TR';
  const time = { hour: '2-digit', minute: '2-digit' } as const;
  const day = { day: '2-digit', month: '2-digit', year: 'numeric' } as const;
  try {
    const zoned = now.toLocaleTimeString(locale, { timeZone, ...time, timeZoneName: 'short' });
    return `${now.toLocaleDateString(locale, { timeZone, ...day })} ${zoned}`;
  } catch {
    // A zone that this device doesn't know.
    return `${now.toLocaleDateString(locale, day)} ${now.toLocaleTimeString(locale, time)}`;
  }
}
