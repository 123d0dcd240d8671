import type { Texts } from './serverTexts';

export const kb: Texts = { 'kb.edit': ['Düzenle', 'Bearbeiten', 'Edit'] };
