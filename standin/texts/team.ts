import type { Texts } from './serverTexts';

export const team: Texts = {
  'team.area_both': ['Atölye ve şantiye', 'Werkstatt und Baustelle', 'Shop and site'],
};
