import type { ReactNode } from 'react';
import { View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { DraftFields } from '@/core/useDraft';
import { Select } from '@/kit/Select';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import type { UserAdminData } from './records';
import { companyName, roleIn } from './rules';
import { roleChoices, type UserForm, withRole } from './userForm';

/** What a user's form hands to its parts. */
export type UserDraft = DraftFields<UserForm>;

type Props = {
  data: UserAdminData;
  draft: UserDraft;
  /** The account in use that is being changed. */
  stored?: UserForm;
  /** It can only be read. */
  isLocked?: boolean;
  /** Nobody changes his own. */
  hasFixedRole?: boolean;
  /** How he signs in. */
  signIn: ReactNode;
};

/** Who somebody is, and in which role. */
export function UserFields({ data, draft, stored, isLocked, hasFixedRole, signIn }: Props) {
  const { values, edit } = draft;
  const note = newerNotes(draft);
  const roles = roleChoices(data, stored?.role).map(({ key, name, kind }) => {
    return [key, dotted(name, kind === 'legacy' && wt('usr.legacy'))] as const;
  });
  return (
    <>
      <View>
        <DraftText
          draft={draft}
          name="full_name"
          label={`${wt('settings.name')} *`}
          maxLength={100}
          autoCapitalize="words"
          editable={!isLocked}
        />
      </View>
      <View>
        <DateField
          past
          clear
          min="1930-01-01"
          label={wt('acc.birth')}
          disabled={isLocked}
          value={values.birth_date}
          onChange={birth_date => edit({ birth_date })}
        />
        {note('birth_date', fmtD)}
      </View>
      {signIn}
      <View>
        <Select
          label={wt('users.role')}
          placeholder={values.role ? roleIn(data, values.role).name : wt('usr.role_pick')}
          disabled={isLocked || hasFixedRole}
          options={roles}
          value={values.role}
          onChange={role => edit(withRole(data, values, role, stored))}
        />
        {note('role', role => roleIn(data, role).name)}
      </View>
      <View>
        <Select
          label={wt('users.company')}
          placeholder={values.company}
          disabled={isLocked}
          options={data.companies.map(({ code }) => [code, companyName(data, code)] as const)}
          value={values.company}
          onChange={company => edit({ company })}
        />
        {note('company', code => companyName(data, code))}
      </View>
      <View>
        <DraftText
          draft={draft}
          name="email"
          label={wt('acc.email')}
          hint={wt('usr.email_hint')}
          placeholder={isLocked ? undefined : t('ad.soyad@tavik.example')}
          maxLength={150}
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          editable={!isLocked}
        />
      </View>
    </>
  );
}
