import type { AccountRecord, OwnProfile } from './records';

export const profileForm = ({ full_name, email, phone, birth_date, lang }: OwnProfile) => ({
  full_name: full_name ?? '',
  email: email ?? '',
  phone: phone ?? '',
  birth_date: birth_date ?? '',
  lang,
});

export const noticeForm = ({ notify, me }: AccountRecord) => ({
  rows: notify.map(({ type, phone, email }) => ({ key: type, phone: !!phone, email: !!email })),
  quiet: me.quiet ?? '',
  tz: me.tz || 'DE',
});
