import { useState } from 'react';
import { View } from 'react-native';
import { decide } from '@/core/decide';
import { say } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { type Attachment, joinFiles } from '@/shared/forms/attachments';
import { DateField } from '@/shared/forms/calendar/DateField';
import { PickedFiles } from '@/shared/forms/PickedFiles';
import { TrText } from '@/ui/TrText';
import type { SafetyHost } from '../host';
import type { Attendee, HseTraining } from '../records';
import { type SafetySet, sendFiles } from '../requests';

type Props = { host: SafetyHost; training: HseTraining; onClose: () => void };

type Form = {
  held_on: string;
  /** The keys of those who didn't come. */
  absent: string[];
  /** The signed list, if he has it at hand. */
  files: Attachment[];
  /** Once it is stored, only the signed list may still be missing. */
  isStored: boolean;
  /** How many certificates that has brought. */
  certs: number;
};

const keyOf = ({ person_id, name }: Attendee) => (person_id ? String(person_id) : name);

/** The training, with those who take part by their keys. */
const withKeys = (training?: HseTraining) => training && { ...training, keys: training.people.map(keyOf).sort() };

/** A planned training has taken place: when, who was there, and the list that they have signed. */
export function Completion({ host, training, onClose }: Props) {
  const { data: set, lookFor, send, show } = host;
  const { id, topic, title, trainer, project_id, people, status } = training;
  const day = training.held_on && training.held_on <= set.today ? training.held_on : set.today;
  const start: Form = { held_on: day, absent: [], files: [], isStored: status !== 'planned', certs: 0 };
  const { values, edit, drop, leave, sending } = useDraft(`training done ${id}`, start, { proposed: ['held_on'] });
  const { held_on, absent, files, isStored, certs } = values;
  // Not all of it shows here, and the page behind may load again.
  const [seen, see] = useState(training);
  const present = people.filter(person => !absent.includes(keyOf(person)));

  const complete = () =>
    decide({
      shown: withKeys(seen),
      look: async () => withKeys((await lookFor('training', id)).trainings.find(each => each.id === id)),
      find: now => now,
      wanted: { status: 'held', held_on, keys: present.map(keyOf).sort() },
      tell(_, now) {
        if (now) see(now);
        return t(now ? 'Bu arada başkası kaydetti' : 'Bu kayıt artık yok.');
      },
      send: () =>
        send('tr_done', {
          id,
          held_on,
          person_ids: present.flatMap(({ person_id }) => person_id || []),
          guest_names: present.filter(({ person_id }) => !person_id).map(({ name }) => name),
        }),
    });

  async function store() {
    let reply: SafetySet | null | undefined = null;
    let written = certs;
    if (!isStored) {
      reply = await complete();
      written = toNumber(reply?.certs_written);
      edit({ isStored: true, certs: written });
    }
    if (files.length) {
      const signed = { id, files, part: 'file', type: 'application/pdf' };
      reply = await send(() => sendFiles(set.view, 'tr_signed', signed));
    }
    drop();
    show(
      'training',
      { ...(reply ?? (await lookFor('training', id))), id },
      { date: held_on, project_id: toNumber(project_id) },
    );
    await say(dotted(wt('hse.done_ok'), written > 0 && wt('hse.tr_cert_done', { n: written })));
  }

  return (
    <Sheet
      visible
      title={wt('hse.dlg_done_t', { t: dotted(wt(`hse.topic.${topic}`), title) })}
      sub={trainer}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: () => sending(store()) }]}
    >
      {isStored ? (
        <NoteBox>{t('Eğitim kaydedildi, yalnızca imzalı liste eksik.')}</NoteBox>
      ) : (
        <>
          <DateField
            past
            label={wt('hse.done_day')}
            max={set.today}
            value={held_on}
            onChange={next => edit({ held_on: next })}
          />
          <TrText style={WT.h3}>{wt('hse.done_people', { n: people.length })}</TrText>
          <View>
            {sortNatural(people, ({ name }) => name).map(person => {
              const key = keyOf(person);
              const isAbsent = absent.includes(key);
              return (
                <Check
                  key={key}
                  label={person.name}
                  sub={dotted(person.trade, person.company)}
                  value={!isAbsent}
                  onChange={isHere => edit({ absent: isHere ? absent.filter(each => each !== key) : [...absent, key] })}
                />
              );
            })}
          </View>
        </>
      )}
      <PickedFiles
        label={wt('hse.done_file')}
        files={files}
        // There is one list: another takes its place.
        join={(_, picked) => joinFiles([], picked.slice(-1))}
        onChange={next => edit({ files: next })}
      />
      <TrText style={WT.cap}>{wt('hse.done_hint')}</TrText>
    </Sheet>
  );
}
