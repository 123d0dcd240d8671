import type { Certificate } from '@/shared/forms/team/records';
import type { Area } from '@/steel/records';
import type { State } from '../state';
import { store } from '../store';
import { say, type Words } from '../words';

const TRADES = {
  welder: ['Kaynakçı', 'Schweißer', 'Welder'],
  fitter: ['Çelik montajcısı', 'Schlosser', 'Fitter'],
  painter: ['Boyacı', 'Beschichter', 'Painter'],
  erector: ['Montajcı', 'Monteur', 'Erector'],
  crane: ['Vinç operatörü', 'Kranführer', 'Crane operator'],
  surveyor: ['Haritacı', 'Vermesser', 'Surveyor'],
} satisfies Record<string, Words>;

export type Trade = keyof typeof TRADES;

/** Those that users have added, in any stand-in: no code is given twice. */
const added = new Map<string, Words>();

/** Empty for whoever has none yet. */
export function tradeIn(lang: string | undefined, trade: Trade) {
  const name = added.get(trade) ?? (TRADES[trade] as Words | undefined);
  return name ? say(lang, name) : '';
}

export const trades = store(() => Object.keys(TRADES) as Trade[]);

export function addTrade(state: State, name: Words) {
  const code = `own_${added.size + 1}` as Trade;
  added.set(code, name);
  trades(state).push(code);
  return code;
}

/** Someone who works with his hands, for one of the companies or for a subcontractor. */
export type Person = {
  person_id: number;
  /** In records of hours and teams. Requests may name it as a number: compare as text. */
  worker_id: string;
  name: string;
  trade: Trade;
  employer: 'tavik_de' | 'tavik_tr' | 'sub';
  employer_name?: string;
  /** Nobody can apply for a certificate without them. */
  birth_date?: string;
  birth_place?: string;
  passport_no?: string;
  phone?: string;
  email?: string;
  note?: string;
  /** Works in an office. */
  office?: boolean;
  /** The day he left the company. */
  left_at?: string;
  /** One for each project that he works on or has worked on. */
  teams: Membership[];
  /** One of a kind at most. */
  certs: Certificate[];
};

type Membership = {
  pid: number;
  /** Empty for both. */
  area: '' | Area;
  /** The day he left the team, and who took him off it. */
  removed_at?: string;
  removed_by?: string;
};
