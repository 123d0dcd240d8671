import { View } from 'react-native';
import { fmtD } from '@/core/dates';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted } from '@/core/texts';
import { shortType } from '@/features/people/certs/rules';
import { Fact, FactList } from '@/kit/Fact';
import { Sheet, type SheetAction } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { DeleteRow } from '../DeleteRow';
import type { SafetyHost } from '../host';
import type { HseTraining } from '../records';
import { paperHref } from '../requests';
import { placeText, projectText, whenText } from '../rules';

type Props = { host: SafetyHost; training: HseTraining; onClose: () => void };

export function TrainingSheet({ host, training, onClose }: Props) {
  const { data: set, lookFor, send, open } = host;
  const { id, code, topic, held_on, start_time, title, trainer, cert_code, content, people } = training;
  const { created_by, created_at, can_write, can_delete } = training;

  async function remove() {
    if (!(await confirm(code, wt('hse.confirm_del', { c: code }), wt('hse.del'), true))) return;
    await decide({
      shown: training as HseTraining | undefined,
      look: async () => (await lookFor('training', id)).trainings.find(each => each.id === id),
      find: now => now,
      wanted: null,
      send: () => send('tr_delete', { id }),
    });
    forgetSheets<{ training?: HseTraining }>(`safety ${set.view.pid}`, sheet => sheet.training?.id === id);
    onClose();
  }

  const actions: SheetAction[] = [
    {
      label: wt('hse.pdf_att'),
      icon: 'list',
      onPress() {
        // The page would lie behind the sheet.
        onClose();
        return openSite(paperHref(set.view, `tab=tr&id=${id}`));
      },
    },
  ];
  if (can_write) {
    actions.push({
      label: wt('common.edit'),
      primary: true,
      onPress: () => open({ sheet: 'editTraining', training }),
    });
  }
  return (
    <Sheet
      visible
      title={dotted(code, wt(`hse.topic.${topic}`))}
      sub={dotted(whenText(held_on, start_time), projectText(training))}
      onClose={onClose}
      actions={actions}
    >
      <FactList>
        {!!title && <Fact label={wt('hse.title_f')} value={title} />}
        <Fact half label={wt('hse.trainer')} value={trainer} />
        {!!cert_code && <Fact half label={wt('hse.tr_cert')} value={shortType(set.cert_types, cert_code)} />}
        <Fact half label={wt('hse.location')} value={placeText(training)} />
        <Fact half label={wt('hse.created')} value={dotted(created_by || '—', fmtD(created_at))} />
        {!!content && <Fact label={wt('hse.content')} value={content} />}
      </FactList>
      <TrText style={WT.h3}>{wt('hse.attendees', { n: people.length })}</TrText>
      {!people.length && <TrText style={WT.text}>{wt('hse.no_attendees')}</TrText>}
      {sortNatural(people, ({ name }) => name).map(({ name, company, trade }, i) => (
        <View key={i}>
          <TrText style={WT.body}>{name}</TrText>
          <TrText style={WT.note}>{dotted(company, trade)}</TrText>
        </View>
      ))}
      {can_delete && <DeleteRow onPress={remove} />}
    </Sheet>
  );
}
