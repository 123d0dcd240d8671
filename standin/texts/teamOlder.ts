import type { Texts } from './serverTexts';

/** A project's team in one table. */
export const teamOlder: Texts = {
  'team.title': ['Proje ekibi', 'Projektteam', 'Project team'],
  'team.lead': [
    'Kim nerede çalışıyor, hangi belgesi eksik',
    'Wer wo arbeitet, und welche Nachweise fehlen',
    'Who works where, and which certificates are missing',
  ],
  'team.pdf': ['PDF', 'PDF', 'PDF'],
  'team.assign': ['Ekibe al', 'Zuweisen', 'Assign'],
  'team.gaps': ['Karşılanmayan belge şartı', 'Offene Anforderungen', 'Unmet requirements'],
  'team.no_gaps': [
    'Gerekli belgelerin hepsi var.',
    'Alle nötigen Nachweise liegen vor.',
    'All required certificates are held.',
  ],
  'team.gap_one': ['Eksik', 'Fehlt', 'Missing'],
  'team.missing_for': ['Eksik olanlar', 'Fehlt bei', 'Missing for'],
  'team.need_more': ['{n} kişi daha gerekli', 'Noch {n} nötig', '{n} more needed'],
  'team.no_members': ['Burada kimse çalışmıyor.', 'Hier arbeitet niemand.', 'Nobody works here.'],
  'team.not_linked': ['Havuzda yok', 'Nicht im Pool', 'Not in the pool'],
  'team.hours': ['Saat', 'Stunden', 'Hours'],
  'team.unassign': ['Ekipten çıkar', 'Aus dem Team nehmen', 'Remove from team'],
  'team.unassign_q': [
    '{name} ekipten çıkarılsın mı? Girilen saatleri kalır.',
    '{name} aus dem Team nehmen? Gebuchte Stunden bleiben.',
    'Remove {name} from the team? Booked hours stay.',
  ],
  'team.req_missing': ['Bu projede gerekli', 'Für dieses Projekt nötig', 'Required for this project'],
  'team.add_missing': ['Ekle', 'Eintragen', 'Enter'],
  'team.cert_pool_hint': [
    'Sertifikalar bütün projelerde aynıdır.',
    'Nachweise gelten in allen Projekten.',
    'Certificates are the same in all projects.',
  ],
  'team.open_pool': ['Havuzda aç', 'Im Pool öffnen', 'Open in the pool'],
  'team.search_ph': ['Ad, meslek, sertifika ara', 'Name, Beruf, Nachweis suchen', 'Search name, trade, certificate'],
  'team.all_trades': ['Bütün meslekler', 'Alle Berufe', 'All trades'],
  'team.no_match': ['Uyan kimse yok.', 'Niemand gefunden.', 'Nobody found.'],
  'team.in_project': ['Zaten ekipte', 'Schon im Team', 'Already in the team'],
  'team.pool_link': ['İşçi havuzu', 'Zum Mitarbeiterpool', 'Workforce pool'],
  'team.pick': ['En az bir kişi seçin.', 'Bitte mindestens eine Person wählen.', 'Choose at least one person.'],
  'team.assigned': ['Ekibe alınan: {n}', 'Neu im Team: {n}', 'Added to the team: {n}'],
};
