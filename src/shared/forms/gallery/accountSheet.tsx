import { AccountSheet } from '../AccountSheet';

const ACCOUNT = { name: 'Işık Çağlayan', username: 'isik.caglayan', password: 'kX7mPq2vTn', days: 14 };

export default function OpenedAccount() {
  return <AccountSheet account={ACCOUNT} onClose={() => {}} />;
}
