import { html } from 'hono/html';
import type { DossierDoc } from '@/features/quality/dossier/records';
import { today } from '../../days';
import { filesOf } from '../../projects/office';
import type { State } from '../../state';
import { factsOf, type Scope, scopesOf } from './facts';
import { SECTIONS } from './sections';

type Cover = Scope & { lang: string; rev: string; docno: string; prep: string; appr: string; secs: string[] };

const STYLE = html`<style>
.tkdoc .qd-toc>div{display:flex;gap:10px;border-bottom:1px solid #dcdad2;padding:4px 0}
.tkdoc .qd-toc b{flex:1;font-weight:600}
.tkdoc .qd-rec{break-inside:avoid;margin:10px 0;border-top:1px solid #dcdad2;padding-top:4px}
.tkdoc .qd-rec>h3{margin-top:0}
.tkdoc .qd-sign{display:grid;grid-template-columns:repeat(2,1fr);gap:24px;margin-top:56px;break-inside:avoid}
.tkdoc .qd-sign>div{border-top:1px solid #1b1830;padding-top:4px}
.tkdoc .qd-sign small{display:block;color:#6b6680}
.tkdoc .qd-bad{display:grid;place-items:center;aspect-ratio:4/3;border:1px dashed #dcdad2;padding:8px;text-align:center}
.tkdoc :is(.late,.failed){color:#be2020}
.tkdoc :is(.ok,.passed){color:#2e7d4f}
</style>`;

/** The dossier as it is printed, in the language of its cover. */
export async function dossierDoc(state: State, pid: number, cover: Cover): Promise<DossierDoc> {
  const { lang, rev, docno, prep, appr, secs, ship, stage } = cover;
  const facts = factsOf(state, pid, lang, cover);
  const { say, date } = facts;
  const { entry, client, location } = filesOf(state).find(file => file.entry.id === pid) ?? {};
  const scope = ship ? `ship=${ship}` : stage ? `stage=${stage}` : '';
  const [, about] = scopesOf(facts.steel, lang).find(([value]) => value === scope) ?? [];

  const chosen = Object.entries(SECTIONS).filter(([key]) => !secs.length || secs.includes(key));
  const contents = chosen.map(
    ([, { name, count }], i) =>
      html`<div><span>${i + 1}</span><b>${say(...name)}</b><small>${count(facts)}</small></div>`,
  );
  const sections = chosen.map(
    ([, { name, body }], i) => html`<section><h2>${i + 1} ${say(...name)}</h2>${body(facts)}</section>`,
  );
  const signatures = [
    [prep, say('Hazırlayan', 'Aufgestellt', 'Prepared by')],
    [appr, say('Onaylayan', 'Freigegeben', 'Approved by')],
  ].map(([name, role]) => html`<div><b>${name || '—'}</b><small>${role}</small></div>`);

  const page = await html`${STYLE}<h2>${say('İçindekiler', 'Inhalt', 'Contents')}</h2>
<div class="qd-toc">${contents}</div><div class="qd-sign">${signatures}</div>${sections}`;
  return {
    title: say('Kalite dosyası', 'Qualitätsdokumentation', 'Quality dossier'),
    sub: [entry?.number, entry?.name].filter(Boolean).join(' · '),
    badge: `Rev ${rev}`,
    meta: [
      [say('Belge no', 'Dokument-Nr.', 'Document no.'), docno],
      [say('Müşteri', 'Auftraggeber', 'Client'), client],
      [say('Yer', 'Ort', 'Location'), location],
      [say('Kapsam', 'Umfang', 'Scope'), about],
      [say('Tarih', 'Datum', 'Date'), date(today())],
    ],
    html: String(page),
    lang,
    foot: [entry?.number, docno].filter(Boolean).join(' · '),
    file: `${docno || 'dossier'}-rev${rev}.pdf`,
    noAuto: 1,
    autoPrint: 0,
  };
}
