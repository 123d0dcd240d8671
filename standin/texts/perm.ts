import type { Texts } from './serverTexts';

export const perm: Texts = {
  'perm.na_title': ['Bu sayfaya erişiminiz yok', 'Kein Zugriff auf diese Seite', 'No access to this page'],
  'perm.na_body': [
    'Rolünüz bu sayfayı içermiyor. Gerekiyorsa proje müdürünüze başvurun.',
    'Ihre Rolle umfasst diese Seite nicht. Wenden Sie sich bei Bedarf an Ihren Projektleiter.',
    'Your role does not include this page. If you need it, ask your project manager.',
  ],
};
