import { today, workday } from '../days';
import { HALL, PLAIN } from '../sample/projects';
import type { Message } from './records';

type Sample = Pick<Message, 'body' | 'created_at'> & Partial<Omit<Message, 'by'>> & { by: string };

const at = (days: number, time: string) => `${workday(today(), days)} ${time}`;

export const SAMPLE: Sample[] = [
  {
    by: 'emre',
    body: 'Eldivenle “+” düğmesine basmak zor. Adam saatini girerken üç kere yanlış satıra bastım, sonra hepsini baştan yazdım. Düğmeler biraz büyük olsa yeter.',
    page: 'Puantaj',
    url: `/puantaj.php?pid=${HALL}`,
    pid: HALL,
    shot: 'no-12',
    created_at: at(-1, '17:42:10'),
  },
  {
    by: 'markus',
    body: 'Im Lieferschein fehlt das Gewicht je Paket.',
    page: 'Versand',
    url: `/sevkiyat.php?pid=${HALL}`,
    pid: HALL,
    device: 'desktop',
    created_at: at(-2, '09:05:33'),
  },
  {
    by: 'petra',
    body: 'Die Suche findet meine Prüfung nur mit der ganzen Nummer.',
    url: '/app/inspections?open=4',
    created_at: at(-3, '11:20:00'),
  },
  {
    by: 'jonas',
    status: 'review',
    body: 'Bei 40 Pfetten muss ich jede einzeln abhaken.',
    page: 'Arbeitsstand',
    url: `/work_done.php?pid=${HALL}`,
    pid: HALL,
    created_at: at(-5, '06:58:12'),
    updated_at: at(-4, '08:30:00'),
    admin_note: 'Sammelhaken für gleiche Teile; mit der Werkstatt ansehen.',
  },
  {
    by: 'ingrid',
    status: 'done',
    body: 'Das Prüfdatum steht im Bericht doppelt.',
    page: 'Prüfungen',
    url: `/inspections.php?pid=${PLAIN}`,
    pid: PLAIN,
    created_at: at(-12, '14:11:45'),
    updated_at: at(-8, '10:02:00'),
    reply: 'Ist behoben, danke.',
  },
  {
    by: 'okan',
    status: 'wont',
    body: 'Fiyatları SMS ile de alabilir miyiz?',
    device: '',
    created_at: at(-20, '16:00:00'),
    updated_at: at(-19, '09:15:00'),
    reply: 'SMS yerine bildirimleri açabilirsiniz: Hesabım › Bildirimler.',
  },
];
