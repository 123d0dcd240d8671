import { forgetSheets } from '@/core/session/ownWork';

type Opened = { person?: { id: number }; holder?: number; code?: string };

/** What was entered for a certificate that is deleted waits no more, in the pool or in the register that shows it. */
export function forgetCertificate(person: number, code: string, pid = 0) {
  for (const name of ['people', `certificates ${pid}`]) {
    forgetSheets<Opened>(name, sheet => (sheet.person?.id ?? sheet.holder) === person && sheet.code === code);
  }
}
