import { useState } from 'react';
import { View } from 'react-native';
import { fmtD, today } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { refresh as refreshSession, setLang } from '@/core/session/session';
import { LANGS, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { profileForm } from './forms';
import { PasswordSheet } from './PasswordSheet';
import { Picture } from './Picture';
import { askAccount, type OwnAccount } from './requests';

export function useProfile({ data, look, change, tell }: OwnAccount) {
  const draft = useDraft('account profile', profileForm(data.me));

  async function save() {
    let changes: Partial<typeof draft.values> = {};
    await draft.saveOver({
      look,
      read: ({ me }) => profileForm(me),
      send(form, changed) {
        changes = changed;
        return change(() => askAccount('profile', { ...form, email: form.email.trim() }));
      },
    });
    tell(wt('common.saved'));
    if (changes.lang) await setLang(changes.lang);
    // The menu shows his name.
    else if ('full_name' in changes) refreshSession().catch(() => {});
  }

  return { draft, save };
}

type Props = { account: OwnAccount; form: ReturnType<typeof useProfile> };

/** Who the user is, with the way to a new password. */
export function ProfilePanel({ account, form: { draft } }: Props) {
  const { values, edit } = draft;
  const note = newerNotes(draft);
  const [isChangingPassword, openPassword] = useState(false);

  return (
    <Panel title={wt('acc.personal')} bodyStyle={{ gap: 14 }}>
      <Picture account={account} />
      <View>
        <DraftText
          draft={draft}
          name="full_name"
          label={wt('settings.name')}
          maxLength={100}
          autoCapitalize="words"
          autoComplete="name"
        />
      </View>
      <View>
        <DraftText
          draft={draft}
          name="email"
          label={wt('acc.email')}
          hint={wt('acc.email_hint')}
          placeholder={t('ad.soyad@tavik.example')}
          maxLength={150}
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="email"
        />
      </View>
      <View>
        <DraftText
          draft={draft}
          name="phone"
          label={wt('acc.phone')}
          maxLength={40}
          keyboardType="phone-pad"
          autoComplete="tel"
        />
      </View>
      <View>
        <DateField
          clear
          label={wt('acc.birth')}
          min="1940-01-01"
          max={today()}
          value={values.birth_date}
          onChange={birth_date => edit({ birth_date })}
        />
        {note('birth_date', fmtD)}
      </View>
      <View>
        <Select label={wt('settings.language')} value={values.lang} options={LANGS} onChange={lang => edit({ lang })} />
        {note('lang', lang => LANGS.find(([code]) => code === lang)?.[1])}
      </View>
      <FactList>
        <Fact label={wt('settings.username')} value={account.data.me.username} />
      </FactList>
      <Row>
        <Button title={wt('settings.password')} onPress={() => openPassword(true)} />
      </Row>
      {isChangingPassword && <PasswordSheet account={account} onClose={() => openPassword(false)} />}
    </Panel>
  );
}
