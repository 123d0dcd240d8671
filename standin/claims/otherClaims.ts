import { today, workday } from '../days';
import { HALL } from '../sample/projects';
import { store } from '../store';
import type { OtherClaim } from './records';

// otherClaims(state, pid)      claims written with the claim form ("nr"), and one that came in by mail ("ni")

export const otherClaims = store((_, pid: number): OtherClaim[] => {
  if (pid !== HALL) return [];
  const ago = (days: number) => workday(today(), -days);
  return [
    {
      src: 'nr',
      id: 'nr-1',
      kind: 'nr',
      no: 'NT-001',
      title: 'NT-001 — Wartezeit am Kran, Zufahrt gesperrt',
      date: ago(95),
      amount: 1840.52,
      currency: 'EUR',
      approved: 0,
      status: 'sent',
      sent_on: ago(94),
      decided_on: '',
      data: {
        claimNo: 'NT-001',
        claimDate: ago(95),
        claimType: 'waitingTime',
        endDate: 'yes',
        timeFrom: '07:00',
        timeTo: '12:30',
        description: 'Wartezeit am Kran, Zufahrt gesperrt',
        contractorName: 'Emre Çağlayan',
        contractorPosition: 'Bauleiter',
        workers: [
          { name: 'Çağrı Gündoğdu', pos: 'crane', hrs: 5.5, rate: 68 },
          { name: 'İbrahim Şahin', pos: 'erector', hrs: 5.5, rate: 52 },
          { name: 'Tomasz Wiśniewski', pos: 'erector', hrs: 5.5, rate: 52 },
        ],
        materials: [{ name: 'Autokran 60 t, Stillstand', qty: 5.5, price: 162.64 }],
        photos: [],
      },
    },
    {
      src: 'ni',
      id: 3,
      kind: 'ni',
      no: 'TCN-3',
      title: 'Spare bolts for the second phase',
      date: ago(44),
      amount: 1250,
      currency: 'CHF',
      approved: 0,
      status: 'draft',
      sent_on: '',
      decided_on: '',
    },
  ];
});
