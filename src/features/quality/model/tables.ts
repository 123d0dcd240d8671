import { keysOf } from '@/core/keys';
import type { FailureType, InspectionArea, InspectionType } from '../records';

// Built-in texts, for the screens that also open without a connection. They are drawn through `t`.

export const TYPE_LABEL: Record<InspectionType, string> = {
  workshop_audit: 'Alan denetimi',
  hse: 'İSG denetimi',
  quality: 'Kalite denetimi',
};

export const AREA_LABEL: Record<InspectionArea, string> = {
  shop: 'Atölye',
  site: 'Şantiye',
  warehouse: 'Depo',
  other: 'Diğer alan',
};

export const INSPECTION_AREAS = keysOf(AREA_LABEL);

export const FAILURE_LABEL: Record<FailureType, string> = {
  missing: 'Eksik parça',
  damage: 'Hasar',
  dimension: 'Ölçü',
  welding: 'Kaynak',
  assembly: 'Montaj',
  coating: 'Kaplama',
  other: 'Diğer',
};

export const FAILURE_TYPES = keysOf(FAILURE_LABEL);

/** The standard checklists of audits; those of quality inspections go by area. */
export const AUDIT_LIST_CODES = { workshop_audit: 'atolye_denetimi', hse: 'isg_denetimi' } as const;

export type ListCode = (typeof AUDIT_LIST_CODES)[keyof typeof AUDIT_LIST_CODES] | 'shop' | 'site';

export function listCode(type: InspectionType, area: InspectionArea): ListCode {
  if (type !== 'quality') return AUDIT_LIST_CODES[type];
  return area === 'site' ? 'site' : 'shop';
}

/** What is looked at where the server's own lists can't be had. */
export const DEFAULT_LISTS: Record<ListCode, readonly string[]> = {
  atolye_denetimi: [
    'Düzen ve temizlik',
    'Kaynak makineleri ve kablolar',
    'Vinç / kaldırma ekipmanı ve sapanlar',
    'KKD kullanımı',
    'Malzeme depolama ve istif',
    'Ölçü aletleri kalibrasyonu',
    'Yangın söndürücü / acil çıkış',
    'Elektrik panoları',
    'Makine korumaları',
  ],
  isg_denetimi: [
    'KKD (baret, gözlük, eldiven, ayakkabı, yelek)',
    'İskele / yüksekte çalışma ve emniyet kemeri',
    'Kaldırma operasyonu ve işaretçi',
    'Elektrik',
    'Sıcak iş izni',
    'Düzen ve temizlik',
    'Yangın / acil durum',
    'İlk yardım dolabı',
    'Çevre / atık',
    'Çalışma izinleri ve eğitim kayıtları',
  ],
  shop: [
    'Ölçüler çizime uygun',
    'Delik ve bağlantı yerleri doğru',
    'Kaynaklar düzgün (görsel)',
    'Malzeme / profil doğru',
    'Poz numarası işaretli',
  ],
  site: [
    'Aks ve kot doğru',
    'Cıvatalar tam ve sıkılmış',
    'Montaj çizime uygun',
    'Kaplama hasarsız',
    'Emniyet önlemleri yerinde',
  ],
};
