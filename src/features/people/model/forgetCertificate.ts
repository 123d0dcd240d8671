import { forgetSheets } from '@/core/session/ownWork';

type Opened = { sheet?: string; person?: { id: number }; holder?: number; code?: string };

/** What was entered for a certificate that is deleted waits no more, in the pool or in the register that shows it. */
export function forgetCertificate(person: number, code: string, pid = 0) {
  // Whoever has asked for a new one needs it all the more.
  const isMeant = ({ sheet, holder, ...opened }: Opened) =>
    sheet !== 'request' && (opened.person?.id ?? holder) === person && opened.code === code;
  for (const name of ['people', `certificates ${pid}`]) forgetSheets(name, isMeant);
}
