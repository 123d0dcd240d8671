import type { ClientLink } from '@/features/setup/portal/records';
import { addDays, workday } from '../../days';

/** Links to the customer portal, one for each state that the list can show. */
export function clientLinks(today: string, number: string | number): ClientLink[] {
  const made = (days: number) => ({
    created_at: `${workday(today, days)} 11:32:08`,
    created_by: 'Markus Brandstätter',
  });
  return [
    {
      id: 1,
      label: 'Bauleitung Huber Logistik',
      state: 'active',
      lang: 'de',
      expires_on: addDays(today, 120),
      url: `/client.php?k=${number}Qm2vXc9LrT4`,
      hint: '…LrT4',
      ...made(-60),
      last_viewed_at: `${workday(today, -1)} 16:05:41`,
      views: 23,
    },
    {
      id: 2,
      label: 'Prüfingenieur Dr. Sailer',
      state: 'active',
      lang: 'de',
      expires_on: '',
      hint: '…9fKd',
      ...made(-95),
      last_viewed_at: '',
      views: 0,
    },
    {
      id: 3,
      label: 'Architekturbüro',
      state: 'revoked',
      lang: 'en',
      expires_on: '',
      hint: '…b71x',
      ...made(-90),
      last_viewed_at: `${workday(today, -70)} 09:14:00`,
      views: 4,
      revoked_at: `${workday(today, -41)} 08:50:12`,
      revoked_by: 'Selin Aydın',
    },
  ];
}
