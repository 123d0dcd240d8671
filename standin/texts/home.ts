import type { Texts } from './serverTexts';

/** The home page. */
export const home: Texts = {
  'home.no_projects': [
    'Henüz bir projeye eklenmediniz. Proje müdürünüze başvurun.',
    'Sie sind noch keinem Projekt zugeordnet. Wenden Sie sich an Ihren Projektleiter.',
    'You are not on any project yet. Ask your project manager.',
  ],
  'home.no_projects_admin': ['Süren proje yok.', 'Kein laufendes Projekt.', 'No running projects.'],
  'home.first_project': ['İlk projeyi oluştur', 'Erstes Projekt anlegen', 'Create the first project'],
  'home.todo_none': ['Bugün için bekleyen iş yok.', 'Für heute steht nichts an.', 'Nothing due today.'],
  'home.no_tasks': ['Açık göreviniz yok.', 'Keine offenen Aufgaben.', 'No open tasks.'],
  'home.portfolio': ['Grup', 'Unternehmensgruppe', 'Group'],
  'home.pdf': ['PDF', 'PDF', 'PDF'],
};
