import type { NoticeRow } from '@/features/account/records';
import type { NotificationType } from '../notifications/records';
import type { Account } from '../state';
import { isMuted, setMuted } from '../users/muting';
import { say, type Words } from '../words';

const TYPES: Record<NotificationType, Words> = {
  chat: ['Sohbette yeni mesaj', 'Neue Nachricht im Chat', 'New chat message'],
  task: ['Size verilen görev', 'Aufgabe für Sie', 'Task for you'],
  task_due: ['Görevin süresi doluyor', 'Aufgabe wird fällig', 'Task falling due'],
  insp: ['Denetim bekliyor', 'Anstehende Prüfung', 'Inspection due'],
  defect: ['Uygunsuzluk veya hasar', 'Abweichung oder Schaden', 'Non-conformance or damage'],
  hse: ['İş güvenliği olayı', 'Ereignis im Arbeitsschutz', 'Safety incident'],
  daily: ['Onay bekleyen gün', 'Tag zur Freigabe', 'Day to approve'],
  purchase: ['Satın alma', 'Einkauf', 'Purchasing'],
  reminder: ['Hatırlatıcılar', 'Erinnerungen', 'Reminders'],
  other: ['Diğer her şey', 'Alles Übrige', 'Everything else'],
};

const CHANNELS = ['phone', 'email'] as const;

export const QUIET = ['', '18:00-06:00', '20:00-06:00', '22:00-07:00'];

export const noticesOf = (user: Account): NoticeRow[] =>
  Object.entries(TYPES).map(([type, label]) => ({
    type,
    label: say(user.lang, label),
    phone: !isMuted(user, type, 'phone'),
    email: !isMuted(user, type, 'email'),
  }));

export function setNotices(user: Account, rows: Pick<NoticeRow, 'type' | 'phone' | 'email'>[]) {
  for (const row of rows) for (const channel of CHANNELS) setMuted(user, row.type, channel, !row[channel]);
}
