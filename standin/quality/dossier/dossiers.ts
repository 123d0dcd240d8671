import type { Delivery, DossierCover, DossierMeta } from '@/features/quality/dossier/records';
import { addDays, today } from '../../days';
import { HALL } from '../../sample/projects';
import { store } from '../../store';

/** What somebody has written for a project's dossier, and what became of it. */
export type Dossier = {
  cover: Partial<DossierCover> | null;
  meta: Partial<DossierMeta>;
  made: { rev: string; at: string; by: string } | null;
  delivered: Delivery | null;
};

const INGRID = 'Ingrid Löwenstein';

const HALL_META = {
  qd_exc: 'EXC2',
  qd_wpk: 'Zertifikat 0036-CPR-1090-1.00417.TÜVSÜD.2028.003, gültig bis 03/2031',
  qd_wcoord: 'Dipl.-Ing. (FH) Ingrid Löwenstein, IWE',
  qd_dop: '',
  qd_wps: [
    'WPS 012 · Kehlnaht a4–a6, PB, Prozess 135, S355J2+N, 8–20 mm',
    'WPS 014 · Stumpfnaht HV, PA/PF, Prozess 135, S355J2+N, 10–25 mm, Vorwärmen ab 20 mm auf 80 °C',
    'WPS 019 · Baustellennaht, PF, Prozess 111, nur mit Wetterschutz',
  ].join('\n'),
  qd_bolt:
    'HV 10.9 nach EN 14399-4, kombiniertes Vorspannverfahren.\nDrehmomentschlüssel DS-07, kalibriert bis 11/2030.',
};

export const dossiers = store((_, pid: number): Dossier => {
  if (pid === HALL) {
    const made = { rev: '0', at: `${addDays(today(), -12)} 16:20`, by: INGRID };
    const cover = { docno: '', rev: '1', prep: INGRID, appr: '', lang: 'de', scope: '', secs: [] };
    return { cover, meta: { ...HALL_META }, made, delivered: null };
  }
  return { cover: null, meta: {}, made: null, delivered: null };
});
