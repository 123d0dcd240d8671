import type { PurchaseDelivery, PurchaseQuote } from '@/features/purchasing/records';
import type { Purchase } from './records';

/** Days count from today, those that are over back from it. A step that is not there has not been reached. */
export type Row = Pick<Purchase, 'id' | 'title'> &
  Partial<Purchase> & {
    asked: number;
    needed?: number;
    /** With the day of delivery. */
    offers?: (Pick<PurchaseQuote, 'id' | 'sup' | 'price'> & Partial<PurchaseQuote> & { in?: number })[];
    sent?: number;
    approved?: number;
    ordered?: number;
    supplier?: string;
    eta?: number;
    came?: (Partial<PurchaseDelivery> & { ago: number })[];
    /** Of a rental. */
    hired?: [from: number, to: number];
  };

export const JONAS = { by: 'Jonas Reuter', by_id: 7, dest: 'shop' } as const;
export const EMRE = { by: 'Emre Çağlayan', by_id: 3, dest: 'site' } as const;
export const MARKUS = { by: 'Markus Brandstätter', by_id: 2, dest: 'site' } as const;

export const STEEL = 'Stahlhandel Oberpfalz GmbH';
export const BOLTS = 'Schraubenwerk Gessler GmbH & Co. KG';
export const CRANES = 'Kran- und Schwerlastlogistik Niederbayern Huber & Söhne GmbH & Co. KG';
export const LIFTS = 'Bühnenverleih Donautal';
export const PROFILES = 'Anadolu Profil Çelik San. ve Tic. Ltd. Şti.';
