import { AccountSheet } from '@/shared/forms/AccountSheet';
import type { Open, PoolHost } from '../host';
import { AbsenceSheet } from './AbsenceSheet';
import { ArrivedSheet } from './ArrivedSheet';
import { AssignSheet } from './AssignSheet';
import { CertificateSheet } from './CertificateSheet';
import { DropTypeSheet } from './DropTypeSheet';
import { HoursSheet } from './HoursSheet';
import { NewCompany } from './NewCompany';
import { NewPerson } from './NewPerson';
import { RequestSheet } from './RequestSheet';
import { TypeSheet } from './TypeSheet';

type Props = { host: PoolHost; open: Open; onClose: () => void };

export function Sheets({ open, ...common }: Props) {
  switch (open.sheet) {
    case 'person':
      return <NewPerson {...common} />;
    case 'company':
      return <NewCompany {...common} />;
    case 'certificate':
      return <CertificateSheet {...common} person={open.person} code={open.code} />;
    case 'arrived':
      return <ArrivedSheet {...common} request={open.request} />;
    case 'request':
      return <RequestSheet {...common} {...open} />;
    case 'type':
      return <TypeSheet {...common} type={open.type} />;
    case 'dropType':
      return <DropTypeSheet {...common} {...open} />;
    case 'absence':
      return <AbsenceSheet {...common} person={open.person} />;
    case 'hours':
      return <HoursSheet {...common} {...open} />;
    case 'assign':
      return <AssignSheet {...common} {...open} />;
    case 'account':
      return <AccountSheet account={open.account} onClose={common.onClose} />;
  }
}
