import { keysOf } from '@/core/keys';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { AlertBox, NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import { useDiary } from './host';
import { type DiaryNote, type DiaryWeek, notesIn } from './records';

/** By their own names. */
const LANGUAGES = { de: 'Deutsch', en: 'English', tr: 'Türkçe' };
type Code = keyof typeof LANGUAGES;
const CODES = keysOf(LANGUAGES);

type Texts = Partial<Record<Code, string>>;

/** A note in the languages that its author hasn't written. */
const formOf = ({ src, tr }: DiaryNote): Texts =>
  Object.fromEntries(CODES.filter(code => code !== src).map(code => [code, tr[code] ?? '']));

type Props = { note: DiaryNote; isOld?: boolean; onClose: () => void };

export function TranslationSheet({ note, isOld, onClose }: Props) {
  const { pid, data: week, look, send, tell } = useDiary();
  const { id, by, at, src } = note;
  const noteIn = (now: DiaryWeek) => notesIn(now).find(each => each.id === id);
  const stored = noteIn(week) ?? note;
  const { values, newer, edit, drop, leave, saveOver } = useDraft(`diary translations ${pid} ${id}`, formOf(stored));

  async function save() {
    const reply = await saveOver({
      look,
      read(now) {
        const latest = noteIn(now);
        return latest && formOf(latest);
      },
      send: async (texts, changes, now) => (Object.keys(changes).length ? send('note_tr', { id, ...texts }) : now),
    });
    if (!reply) return;
    tell(wt('dy.saved'));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('dy.tr_title')}
      sub={dotted(by, at)}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      {isOld && <AlertBox>{t('Çeviriler eski metne göre')}</AlertBox>}
      <NoteBox>{stored.body}</NoteBox>
      {CODES.filter(code => code !== src).flatMap(code => [
        <TextField
          key={code}
          multiline
          label={LANGUAGES[code]}
          value={values[code]}
          onChangeText={text => edit({ [code]: text })}
        />,
        <NewerNote key={`newer ${code}`} text={newer[code]} onDrop={() => drop([code])} />,
      ])}
      <NoteBox>{wt('dy.tr_hint')}</NoteBox>
    </Sheet>
  );
}
