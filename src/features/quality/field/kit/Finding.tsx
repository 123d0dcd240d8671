import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { Chip } from '@/ui/Chip';
import { Input } from '@/ui/Field';
import { PhotoButtons } from '@/ui/PhotoButtons';
import { Pill } from '@/ui/Pill';
import type { PickedPhoto } from '@/ui/photos';
import { Muted, Txt } from '@/ui/Txt';
import { C, RAD, S } from '@/ui/theme';
import { type AnswerSetting, shownTo, type WorkItem } from '../../model/items';
import type { Person } from '../../records';
import { DueChips } from './DueChips';
import { PhotoStrip } from './PhotoStrip';
import { PickList } from './PickList';

/** What the items of an audit have in common. */
export type AreaCtx = AnswerSetting & {
  /** It can only be read. */
  disabled?: boolean;
  /** Who can be asked to mend something. */
  users: readonly Person[];
  /** The address of a stored photo. */
  photoUri?: (token: string) => string;
  /** A photo is on its way. */
  busy?: boolean;
  onAddPhotos: (item: number, photos: PickedPhoto[]) => unknown;
  onRemoveLocal?: (item: number, place: number) => void;
};

const ACTIONS = { hse: 'İSG önlemi', ncr: 'NCR', '': 'Sadece kayıt' } as const;

const wordOf = (action: keyof typeof ACTIONS) => (action === 'ncr' ? ACTIONS.ncr : t(ACTIONS[action]));

type Props = { item: WorkItem; index: number; change: (change: Partial<WorkItem>) => void; host: AreaCtx };

/** What doesn't conform: what was found, and what is to be done about it. */
export function Finding({ item, index, change, host }: Props) {
  const { photos, local, note, due_on, owner_user_id } = item;
  const { disabled, hasProject, users, base, busy, photoUri = String, onAddPhotos, onRemoveLocal } = host;
  const action = shownTo(item, hasProject);
  const strip = (
    <PhotoStrip
      stored={photos.map(photoUri)}
      local={local}
      onRemoveLocal={onRemoveLocal && (place => onRemoveLocal(index, place))}
    />
  );
  if (disabled) {
    return (
      <View style={styles.box}>
        {!!note && <Txt>{note}</Txt>}
        <View style={styles.row}>
          <Pill text={wordOf(action)} />
          {!!item.ncr && <Pill tone="red" text={t('NCR açıldı')} />}
          {!!item.hse_id && <Pill tone="red" text={t('İSG kaydı açıldı')} />}
          {!!item.owner_name && <Pill text={item.owner_name} />}
          {!!due_on && <Pill text={t('termin {date}', { date: fmtD(due_on) })} />}
        </View>
        {strip}
      </View>
    );
  }
  const owners: Option<number>[] = [
    [0, t('— sorumlu seçilmedi —')],
    ...users.map(({ id, name }) => [id, name] as const),
  ];
  return (
    <View style={styles.box}>
      <Input
        multiline
        maxLength={1000}
        placeholder={t('Ne bulundu? (isteğe bağlı)')}
        value={note ?? ''}
        onChangeText={text => change({ note: text })}
      />
      {strip}
      <PhotoButtons busy={busy} onPicked={picked => onAddPhotos(index, picked)} />
      <Muted>{t('Ne yapılsın?')}</Muted>
      <View style={styles.row}>
        {(['hse', 'ncr', ''] as const)
          .filter(to => to !== 'ncr' || hasProject)
          .map(to => (
            <Chip key={to} label={wordOf(to)} on={action === to} onPress={() => change({ to })} />
          ))}
      </View>
      {action !== '' && (
        <>
          <PickList
            label={action === 'ncr' ? t('Sorumlu (NCR)') : t('Sorumlu (İSG önlemi)')}
            value={owner_user_id ?? 0}
            options={owners}
            onChange={owner => change({ owner_user_id: owner || null })}
          />
          <DueChips value={due_on} onChange={day => change({ due_on: day })} base={base} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    gap: S.md,
    padding: S.md,
    backgroundColor: C.redBg,
    borderWidth: 1,
    borderColor: C.redLn,
    borderRadius: RAD.ctl,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: S.sm },
});
