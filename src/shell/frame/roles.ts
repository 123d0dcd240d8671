import { t } from '@/core/texts';

export const ROLE_LABEL: Record<string, string> = {
  admin: 'Admin',
  management: 'Yönetici',
  project_manager: 'Proje müdürü',
  site_manager: 'Şantiye şefi',
  site_chief: 'Şantiye şefi',
  fabrication_lead: 'Atölye şefi',
  quality_manager: 'Kalite mühendisi',
  qs_engineer: 'Kalite mühendisi',
  quality_inspector: 'Kalite personeli',
  hse_officer: 'İş sağlığı ve güvenliği uzmanı',
  purchasing: 'Satın alma',
  viewer: 'Görüntüleme',
  field: 'Saha (yalnız telefon)',
  field_worker: 'Saha (yalnız telefon)',
};

export function roleLabel(role = ''): string {
  const label = ROLE_LABEL[role];
  return label ? t(label) : '';
}
