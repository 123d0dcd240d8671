import type { Certificate } from '@/shared/forms/team/records';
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

export const tradeIn = (lang: string | undefined, trade: Trade) => say(lang, TRADES[trade]);

/** Certificates that a trade asks for. */
export const NEEDS: Partial<Record<Trade, string>> = { welder: 'weld_135', crane: 'crane', erector: 'height' };

/** Someone who works with his hands, for one of the companies or for a subcontractor. */
export type Person = {
  person_id: number;
  /** In records of hours. */
  worker_id: string;
  name: string;
  trade: Trade;
  /** Empty for both. */
  area: '' | 'shop' | 'site';
  employer: 'tavik_de' | 'tavik_tr' | 'sub';
  employer_name?: string;
  /** Where he works, by id. */
  projects: number[];
  certs: Certificate[];
};
