import type { Texts } from './serverTexts';

export const perm: Texts = {
  'perm.na_title': ['Bu sayfaya erişiminiz yok', 'Kein Zugriff auf diese Seite', 'No access to this page'],
  'perm.na_body': [
    'Rolünüz bu sayfayı içermiyor. Gerekiyorsa proje müdürünüze başvurun.',
    'Ihre Rolle umfasst diese Seite nicht. Wenden Sie sich bei Bedarf an Ihren Projektleiter.',
    'Your role does not include this page. If you need it, ask your project manager.',
  ],
  'perm.denied': [
    'Bu sayfayı görme yetkiniz yok.',
    'Sie dürfen diese Seite nicht sehen.',
    'You may not see this page.',
  ],
  'perm.none': ['Yok', 'Keine', 'None'],
  'perm.read': ['Okuma', 'Lesen', 'Read'],
  'perm.write': ['Yazma', 'Schreiben', 'Write'],
  'perm.fixed': ['Sabit yetkiler', 'Feste Rechte', 'Fixed rights'],
  'perm.fixed_own': ['Kendi hesabı', 'Eigenes Konto', 'Own account'],
  'perm.fixed_own_d': ['herkes kendi hesabını değiştirir', 'ändert jeder selbst', 'everybody changes their own'],
  'perm.fixed_fb_d': ['yalnız yöneticiler okur', 'lesen nur Administratoren', 'only administrators read it'],
  'perm.legend': [
    'Yazma yetkisi okumayı da kapsar.',
    'Wer schreiben darf, darf auch lesen.',
    'Whoever may write may read, too.',
  ],
};
