import { Image, StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { today } from '@/core/dates';
import { say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Check } from '@/kit/Check';
import { SelectMany } from '@/kit/SelectMany';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import type { NewsList } from './records';

const NEW = {
  title: '',
  body: '',
  until: '',
  roles: [] as string[],
  projects: [] as number[],
  push: true,
  important: false,
};

type Reply = { id: number; sent?: number };

type Props = {
  list: NewsList;
  query: DataQuery<NewsList>;
  onPublished: (id: number) => void;
  onClose: () => void;
};

/** Tells everybody something, or some roles and projects only. */
export function WriteSheet({ list, query, onPublished, onClose }: Props) {
  const { values, edit, store, close } = useRecordForm({
    name: 'news',
    host: { data: list, look: query.look },
    rows: ({ rows }) => rows,
    by: ({ by }) => by,
    formOf: () => NEW,
    textOf: news => news.title,
    check(news) {
      if (!news.title.trim()) throw new Error(wt('news.e_title'));
      if (!news.body.trim()) throw new Error(wt('news.e_body'));
      // The draft may be from yesterday.
      if (news.until && news.until < today()) throw new Error(t('Son gün geçmişte kalmış.'));
    },
    create: news => query.change(() => api<Reply>('/api/news.php?a=publish', { ...news, all: !news.roles.length })),
    // Once more, and all phones would ring again.
    found: ({ id, title }) => ({ text: title, reply: { id } }),
    onClose,
    onStored({ id, sent }) {
      onPublished(id);
      if (sent !== undefined) say(wt('news.title'), wt('news.published', { n: sent }));
    },
  });
  const { title, body, roles, projects, until } = values;

  const all = wt(projects.length ? 'news.all_roles' : 'news.all');
  return (
    <Sheet
      visible
      title={wt('news.write')}
      onClose={close}
      actions={[{ label: wt('news.publish'), primary: true, onPress: store }]}
    >
      <TextField
        label={wt('news.f_title')}
        placeholder={wt('news.f_title_ph')}
        maxLength={120}
        value={title}
        onChangeText={title => edit({ title })}
      />
      <TextField
        multiline
        label={wt('news.f_body')}
        placeholder={wt('news.f_body_ph')}
        maxLength={2000}
        value={body}
        onChangeText={body => edit({ body })}
      />
      <TrText accessibilityRole="header" style={WT.h3}>
        {wt('news.f_who')}
      </TrText>
      <SelectMany
        label={wt('news.f_roles')}
        placeholder={all}
        value={roles}
        options={list.roles.map(({ key, name }) => [key, name])}
        onChange={roles => edit({ roles })}
      />
      {list.projects.length > 0 && (
        <SelectMany
          label={wt('news.f_projects')}
          placeholder={t('Bütün projeler')}
          value={projects}
          options={list.projects.map(({ id, no }) => [id, wt('news.only_team', { p: no })])}
          onChange={projects => edit({ projects })}
        />
      )}
      <Check
        label={wt('news.f_push')}
        sub={wt('news.f_push_d')}
        value={values.push}
        onChange={push => edit({ push })}
      />
      <Check
        label={wt('news.f_imp')}
        sub={wt('news.f_imp_d')}
        value={values.important}
        onChange={important => edit({ important })}
      />
      <DateField clear label={wt('news.f_until')} min={today()} value={until} onChange={until => edit({ until })} />
      <View style={styles.preview}>
        <View style={styles.sender}>
          <Image source={require('@/../assets/logo.png')} resizeMode="contain" style={styles.logo} />
          <TrText style={WT.cap}>{`${wt('news.preview')} · ${wt('news.now')}`}</TrText>
        </View>
        <TrText numberOfLines={1} style={WT.bodyB}>
          {title || wt('news.f_title')}
        </TrText>
        <TrText numberOfLines={1} style={WT.note}>
          {body ? body.split('\n')[0] : wt('news.pv_body')}
        </TrText>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  sender: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  // It is drawn for a light ground.
  logo: { width: 18, height: 18, borderRadius: 4, backgroundColor: '#F2F0EA' },
  preview: { gap: 2, padding: 12, borderRadius: W.r.frame, backgroundColor: W.ln2 },
});
