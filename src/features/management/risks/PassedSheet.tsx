import { useTries } from '@/core/offline/useTries';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ManagementHost } from '../host';
import type { ProjectRisk, ProjectWarning } from '../records';
import { ENDED, useWarningDeed } from './useWarningDeed';

type Props = { host: ManagementHost; risk: ProjectRisk; warning: ProjectWarning; onClose: () => void };

/** Ends a warning, with a word on how it was resolved. */
export function PassedSheet({ host, risk: { pid, label: p }, warning, onClose }: Props) {
  const { k, a, lv, mno: n, md: d } = warning;
  const name = `warning passed ${pid} ${k}`;
  const { values, isDirty, edit, leave, save } = useDraft(name, { nasil: '' });
  const tries = useTries<string>(name, isDirty);
  const doAbout = useWarningDeed(host, k);

  async function close() {
    const nasil = values.nasil.trim();
    if (!nasil) throw new Error(wt('yn.e.how'));
    const send = () => tries.send(nasil, () => host.send('gecti', { pid, k, nasil }));
    await save(async () => {
      const reply = await doAbout(ENDED, send);
      if (reply) return reply;
      // It is closed already. Whether by him, before an answer got lost, only the server knows.
      if (!tries.unheard().length) throw new Error(t('Bu arada başkası kaydetti'));
      return send();
    });
    host.tell(wt('yn.j.g_done'));
    onClose();
    await host.reload();
  }

  return (
    <Sheet
      visible
      title={wt('yn.j.g_title', { p })}
      sub={dotted(wt(`yn.a.${a}`), wt(`yn.lv.${lv}`), n && wt('yn.oz.meeting', { n, d }))}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('yn.j.g_btn'), primary: true, onPress: close }]}
    >
      <TrText style={WT.bodyB}>{warning.t}</TrText>
      <TextField
        multiline
        label={wt('yn.j.g_how')}
        placeholder={wt('yn.j.g_ph')}
        value={values.nasil}
        onChangeText={nasil => edit({ nasil })}
      />
      <TrText style={WT.note}>{wt('yn.j.g_hint', { p })}</TrText>
    </Sheet>
  );
}
