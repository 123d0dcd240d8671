import type { Lang } from '@/core/texts';
import { changedKeys } from './changes';
import { historyFieldLabel, type Names, pick } from './labels';
import { WORDS, wordIn } from './phrases/words';
import type { HistoryEntry } from './records';

// Summaries that are put together anew: from the names of the roles, or from the recorded values.

/** Who is responsible in a project. */
const HISTORY_ROLES: Record<string, Names> = {
  pm: ['Proje müdürü', 'Projektleiter', 'Project manager'],
  shop: ['Atölye şefi', 'Werkstattleiter', 'Workshop supervisor'],
  site: ['Şantiye şefi', 'Bauleiter', 'Site supervisor'],
  ka: ['Kalite mühendisi', 'Qualitätsingenieur', 'Quality engineer'],
  kp: ['Kalite personeli', 'Qualitätspersonal', 'Quality staff'],
  is: ['İş sağlığı ve güvenliği', 'Arbeitsschutz', 'Health and safety'],
  sa: ['Satın alma', 'Einkauf', 'Purchasing'],
};

/** The place that a role may be limited to, by the second part of the record's id. */
const PLACES: Record<string, string> = { '': '', all: '', shop: 'atölye', site: 'şantiye' };

/** Of these the server leaves the place out at times. */
const CHIEFS = ['pm', 'shop', 'site'];

/** "Atölye şefi · şantiye: Jonas Reuter" */
export function responsible({ entity_id }: HistoryEntry, summary: string, code: Lang): string | undefined {
  const [role = '', scope = 'none'] = String(entity_id ?? '').split(':');
  const names = HISTORY_ROLES[role];
  const place = PLACES[scope];
  if (!names || place === undefined) return undefined;
  for (const shown of CHIEFS.includes(role) ? [place, ''] : [place]) {
    const turkish = `${names[0]}${shown && ` · ${shown}`}: `;
    const word = WORDS.place[shown];
    if (summary.startsWith(turkish)) {
      return `${pick(code, names)}${word ? ` · ${wordIn(code, word)}` : ''}: ${summary.slice(turkish.length)}`;
    }
  }
  return undefined;
}

/** What the summaries begin with that only say that something was changed, by "module/kind of record/action". */
export const HISTORY_STRUCTURED: Record<string, Names[]> = {
  'setup/project/update': [['Proje bilgileri', 'Projektinformationen', 'Project information']],
  'setup/dates/update': [
    ['Tarihler', 'Termine', 'Dates'],
    ['Proje tarihleri', 'Projekttermine', 'Project dates'],
    ['Kilometre taşları', 'Meilensteine', 'Milestones'],
  ],
  'project/project/update': [['Proje ayarları', 'Projekteinstellungen', 'Project settings']],
};

/** The server's mark that it has cut the values short. */
const CUT = '_kesildi';

/** As it was recorded. */
function plain(value: unknown): string {
  if (value === undefined || value === null || value === '') return '—';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** "Proje ayarları güncellendi (2 alan)", with what the fields were before and after. */
export function fromValues(entry: HistoryEntry, summary: string, titles: Names[], code: Lang): string | undefined {
  const title = titles.find(([turkish]) => [': ', ' güncellendi ('].some(end => summary.startsWith(turkish + end)));
  const { before, after } = entry;
  const keys = changedKeys(entry);
  if (!title || !keys.length || keys.includes(CUT)) return undefined;
  const [was, is] = code === 'en' ? ['before', 'after'] : ['vorher', 'nachher'];
  const changes = keys.map(
    key => `${historyFieldLabel(entry, key, code)}: ${was} ${plain(before[key])}; ${is} ${plain(after[key])}`,
  );
  return `${pick(code, title)}: ${changes.join(' · ')}`;
}
