import type { Dictionary } from '../format';

export const projects: Dictionary = {
  // A project's phase, not a stage of the building
  'Aşama (proje)': { de: 'Projektphase', en: 'Project phase', tr: 'Aşama' },
  // To the server, not from there
  'Yüklenemedi (dosya)': { de: 'Hochladen fehlgeschlagen', en: 'Could not upload', tr: 'Yüklenemedi' },
};
