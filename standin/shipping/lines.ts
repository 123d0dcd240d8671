import { date } from '../words';
import type { LogEntry, LogKind } from './records';

const number = (value: number) => String(Math.round(value * 100) / 100).replace('.', ',');
const tonnes = (value: number) => `${number(value)} t`;
const day = (iso: string) => date('tr', iso);

/** The lines of the history: phones know them by their words and translate them. */
export const line = {
  capacity: (cap: number) => `Araç kapasitesi (tır) ${tonnes(cap)} olarak değiştirildi`,
  plan: (no: string, isNew: boolean, detail: string) =>
    `Sevkiyat planı ${no} ${isNew ? 'açıldı' : 'değiştirildi'} · ${detail}`,
  planDeleted: (no: string) => `Sevkiyat planı ${no} silindi · parçaları plandan çıktı`,
  assigned: (label: string, n: number, plan: { no: string; isMove: boolean; early?: string }) =>
    `${plan.isMove ? 'Başka plana taşındı' : 'Sevkiyat planına alındı'} (${plan.no}): ${label} · ${number(n)} adet${
      plan.early === undefined ? '' : ` — atölyesi bitmeden (${plan.early})`
    }`,
  over: (no: string, kg: number, cap: number, who: string) =>
    `${no} kapasite aşıldı: ${tonnes(kg / 1000)} / ${tonnes(cap)} — yine de atandı (${who})`,
  removed: (label: string, n: number) => `Plandan çıkarıldı (imalata geri alındı): ${label} · ${number(n)} adet`,
  created: (no: string, { plan, parts, n, std, eta }: Created) =>
    `${no} oluşturuldu${plan ? ` (${plan})` : ''} · ${parts} parça, ${number(n)} adet${
      std ? ` + ${number(std)} adet standart ürün` : ''
    } · tahmini teslim ${day(eta)}`,
  sent: (no: string, eta: string) => `${no} sevk edildi (yola çıktı) · tahmini teslim ${day(eta)}`,
  unsent: (no: string) => `${no} sevki geri alındı (hazırlık)`,
  deleted: (no: string) => `${no} silindi · parçalar plana, standart ürünler stoğa döndü`,
  received: (no: string, who: string, missing: string[], wasSent = true) =>
    `${no} teslim alındı (${who})${wasSent ? '' : ' — sevk kaydı girilmeden'} — ${
      missing.length ? `eksik: ${missing.join(', ')}` : 'eksik yok'
    }`,
  late: (no: string, label: string, n: number, who: string) =>
    `${no} · ${label} sonradan geldi · ${number(n)}/${number(n)} (${who})`,
  cancelled: (no: string) => `${no} iptal edildi · parçalar atölyeye, standart ürünler stoğa döndü`,
  unreceived: (no: string) => `${no} teslimi geri alındı`,
  missing: (no: string, label: string, n: number) => `${no} · ${label} eksik bildirildi · ${number(n)} adet`,
  again: (no: string, label: string, n: number) => `${no} · ${label} yeniden gönderilecek · ${number(n)} adet`,
  unpacked: (no: string, label: string, n: number) => `${no} · ${label} paketten çıkarıldı · ${number(n)} adet`,
};

type Created = { plan?: string; parts: number; n: number; std: number; eta: string };

export const pieces = (label: string, n: number) => `${label} ${number(n)} adet`;

export const entry = (kind: LogKind, text: string, by_name: string | null, at: string): LogEntry => ({
  kind,
  text,
  by_name,
  at,
});
