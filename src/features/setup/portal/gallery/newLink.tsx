import { T } from '@/shared/forms/team/sample';
import { FreshLink } from '../FreshLink';

const link = {
  label: 'Bauleitung Huber Logistik GmbH & Co. KG',
  address: 'https://tavik.example/client.php?k=7Qm2vXc9LrT4uNw8Ks5dPz1B',
  mail: { s: 'Projektfortschritt', b: 'Guten Tag,' },
};

export default () => <FreshLink link={link} T={T} />;
