import { html } from 'hono/html';
import { isOpen } from '../../ncr/ncrs';
import type { Ncr } from '../../ncr/records';
import type { Words } from '../../words';
import { tokenOf } from '../photos';
import type { Inspection } from '../records';
import { stageName } from '../stages';
import { certificates } from './certificates';
import type { Facts } from './facts';

type Markup = ReturnType<typeof html>;
type Cell = Markup | string;

type Section = {
  name: Words;
  /** What it holds, in a few words. */
  count: (facts: Facts) => string;
  body: (facts: Facts) => Markup;
};

const table = (heads: string[], rows: Cell[][]) => html`<table class="t">
<thead><tr>${heads.map(head => html`<th>${head}</th>`)}</tr></thead>
<tbody>${rows.map(cells => html`<tr>${cells.map(cell => html`<td>${cell}</td>`)}</tr>`)}</tbody></table>`;

const lines = (text = '') => text.split('\n').map((line, i) => html`${i ? html`<br>` : ''}${line}`);

/** The photos of a record, each linked to its file. */
function photosOf({ pid, pictures }: Facts, record: string, link: (k: string) => string) {
  const own = pictures.get(record) ?? [];
  const figures = own.map(
    ({ k, c }) =>
      html`<div><a href="${link(k)}" title="${c || record}"><img src="/api/awform.php?a=photo&pid=${pid}&id=${k}" alt="${c}"></a>${c}</div>`,
  );
  return own.length ? html`<div class="tkdoc-photos">${figures}</div>` : '';
}

const isDone = ({ status }: Inspection) => status === 'passed' || status === 'failed';

/** How many records are shown with their photos; the others stand in the table alone. */
const WITH_PHOTOS = { checks: 22, reports: 12 };

function checkRecord(facts: Facts, check: Inspection) {
  const { id, seq, target_label, stage, done_at = '', done_by, result_note } = check;
  const photos = photosOf(facts, String(id), k => `/api/inspections.php?a=photo&id=${id}&f=${tokenOf(k)}`);
  return html`<div class="qd-rec"><h3>D-${seq} · ${target_label} · ${stageName(stage, facts.lang)}</h3>
<p>${facts.date(done_at)} · ${done_by}</p>${result_note ? html`<p>${result_note}</p>` : ''}${photos}</div>`;
}

function ncrRecord(facts: Facts, ncr: Ncr) {
  const { say, date } = facts;
  const { key, code, label, descr, corrective, created_at, closed_at } = ncr;
  const state = isOpen(ncr)
    ? html`<span class="late">${say('açık', 'offen', 'open')}</span>`
    : html`<span class="ok">${[say('kapandı', 'erledigt', 'closed'), date(closed_at ?? '')].filter(Boolean).join(' ')}</span>`;
  return html`<div class="qd-rec"><h3>${[code, label].filter(Boolean).join(' · ')}</h3><p>${date(created_at)} · ${state}</p><p>${descr}</p>
${corrective ? html`<p><b>${say('Düzeltme', 'Behebung', 'Correction')}:</b> ${corrective}</p>` : ''}
${photosOf(facts, key, k => `/api/awform.php?a=photo&pid=${facts.pid}&id=${k}&size=full`)}</div>`;
}

const counted = ({ say, figure }: Facts, n: number, one: Words, other: Words) =>
  `${figure(n)} ${say(...(n === 1 ? one : other))}`;

/** Sections and order that the platform's dossier has. What something has cost stands in none of them. */
export const SECTIONS: Record<string, Section> = {
  conf: {
    name: ['Uygunluk ve üretim kontrolü', 'Konformität und Produktionskontrolle', 'Conformity and production control'],
    count: ({ meta }) => meta.qd_exc ?? '',
    body({ meta, say }) {
      const rows: [string, string | undefined][] = [
        [say('Uygulama sınıfı', 'Ausführungsklasse', 'Execution class'), meta.qd_exc],
        [say('Fabrika üretim kontrolü', 'Werkseigene Produktionskontrolle', 'Factory production control'), meta.qd_wpk],
        [say('Kaynak koordinatörü', 'Schweißaufsicht', 'Welding coordination'), meta.qd_wcoord],
        [say('Performans beyanı', 'Leistungserklärung', 'Declaration of performance'), meta.qd_dop],
        [say('Kaynak talimatları', 'Schweißanweisungen', 'Welding procedures'), meta.qd_wps],
        [say('Cıvata bağlantıları', 'Schraubverbindungen', 'Bolted connections'), meta.qd_bolt],
      ];
      const filled = rows.map(([label, text]) => html`<tr><th>${label}</th><td>${text ? lines(text) : '—'}</td></tr>`);
      return html`<table class="t"><tbody>${filled}</tbody></table>`;
    },
  },
  parts: {
    name: ['Parça listesi', 'Verzeichnis der Bauteile', 'List of parts'],
    count: facts =>
      counted(facts, facts.positions.length, ['poz', 'Position', 'position'], ['poz', 'Positionen', 'positions']),
    body({ positions, steel, say, figure }) {
      const codes = new Map(steel.groups.map(({ id, code }) => [id, code ?? '']));
      return table(
        [
          say('Grup', 'Baugruppe', 'Assembly'),
          say('Poz', 'Position', 'Position'),
          say('Tanım', 'Bezeichnung', 'Description'),
          say('Malzeme', 'Werkstoff', 'Material'),
          say('Adet', 'Stück', 'Pieces'),
          'kg',
        ],
        // An assembly is named in the first of its rows alone.
        positions.map(({ group_id, pos_no, description, profile, material, qty, weight_total_kg }, i) => [
          group_id === positions[i - 1]?.group_id ? '' : (codes.get(group_id ?? '') ?? '—'),
          pos_no ?? '',
          [description, profile].filter(Boolean).join(', '),
          material ?? '',
          figure(Number(qty) || 1),
          figure(Number(weight_total_kg) || 0, 1),
        ]),
      );
    },
  },
  mat: {
    name: ['Malzeme sertifikaları', 'Werkstoffzeugnisse', 'Material certificates'],
    count: facts => `${certificates(facts).filter(({ heat }) => heat).length} × EN 10204-3.1`,
    body: facts =>
      table(
        [
          facts.say('Profil', 'Erzeugnis', 'Product'),
          facts.say('Malzeme', 'Werkstoff', 'Material'),
          facts.say('Döküm', 'Schmelze', 'Heat'),
          facts.say('Sertifika', 'Zeugnis', 'Certificate'),
        ],
        certificates(facts).map(({ profile, material, heat, delivery }) => [
          profile,
          material,
          heat || '—',
          heat
            ? html`<a href="/api/purchasing.php?a=file&pid=${facts.pid}&id=${delivery}">3.1 / ${heat}</a>`
            : facts.say('eksik', 'fehlt', 'missing'),
        ]),
      ),
  },
  weld: {
    name: ['Kaynakçı belgeleri', 'Schweißerprüfungen', 'Welder qualifications'],
    count: facts =>
      counted(facts, facts.welders.length, ['kaynakçı', 'Schweißer', 'welder'], ['kaynakçı', 'Schweißer', 'welders']),
    body: ({ welders, say, date }) =>
      table(
        [
          say('Ad', 'Name', 'Name'),
          say('Belge', 'Prüfung', 'Qualification'),
          say('Geçerlilik', 'Gültig bis', 'Valid until'),
        ],
        welders.map(({ name, certs }) => {
          const until = certs.find(({ cert_code }) => cert_code === 'welder')?.valid_until;
          const missing = html`<span class="late">${say('eksik', 'fehlt', 'missing')}</span>`;
          return [name, 'EN ISO 9606-1, 135', until ? date(until) : missing];
        }),
      ),
  },
  insp: {
    name: ['Denetim kayıtları', 'Prüfprotokolle', 'Inspection records'],
    count: facts =>
      counted(
        facts,
        facts.checks.filter(isDone).length,
        ['denetim', 'Prüfung', 'inspection'],
        ['denetim', 'Prüfungen', 'inspections'],
      ),
    body(facts) {
      const { checks, pictures, say, date, lang } = facts;
      const done = checks.filter(isDone);
      const shown = done.filter(({ id }) => pictures.has(String(id))).slice(-WITH_PHOTOS.checks);
      const rows = done.map(({ seq, target_label, stage, status, done_at = '', done_by = '' }) => [
        `D-${seq}`,
        target_label,
        stageName(stage, lang),
        html`<span class="${status}">${status === 'passed' ? say('uygun', 'bestanden', 'passed') : say('uygun değil', 'nicht bestanden', 'failed')}</span>`,
        date(done_at),
        done_by,
      ]);
      const heads = [
        say('No', 'Nr.', 'No.'),
        say('Parça', 'Teil', 'Part'),
        say('Denetim', 'Prüfung', 'Inspection'),
        say('Sonuç', 'Ergebnis', 'Result'),
        say('Tarih', 'Datum', 'Date'),
        say('Denetçi', 'Prüfer', 'Inspector'),
      ];
      return html`${table(heads, rows)}${shown.map(check => checkRecord(facts, check))}`;
    },
  },
  ncr: {
    name: ['Uygunsuzluklar', 'Abweichungen', 'Non-conformances'],
    count: ({ reports, say }) => {
      const open = reports.filter(isOpen).length;
      return `${reports.length}${open ? ` (${open} ${say('açık', 'offen', 'open')})` : ''}`;
    },
    body: facts => {
      const { reports, pictures } = facts;
      const last = reports.filter(({ key }) => pictures.has(key)).slice(-WITH_PHOTOS.reports);
      const shown = reports.filter(ncr => last.includes(ncr) || !pictures.has(ncr.key));
      return html`${shown.map(ncr => ncrRecord(facts, ncr))}`;
    },
  },
};
