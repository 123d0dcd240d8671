import { Link } from '@/kit/Link';
import { openHref } from '@/shell/links/openHref';

export const PhoneLink = ({ phone }: { phone: string }) => (
  <Link onPress={() => openHref(`tel:${phone.replace(/\s/g, '')}`)}>{phone}</Link>
);

export const MailLink = ({ email }: { email: string }) => (
  <Link onPress={() => openHref(`mailto:${email}`)}>{email}</Link>
);
