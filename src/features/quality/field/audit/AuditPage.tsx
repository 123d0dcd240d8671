import { useEffect } from 'react';
import { stamp } from '@/core/dates';
import { useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { ownWork } from '@/core/session/ownWork';
import { t } from '@/core/texts';
import { Note } from '@/ui/Note';
import { Screen } from '@/ui/Screen';
import { useLatestDay } from '../../model/useLatestDay';
import { AuditFields } from './AuditFields';
import { type AuditForm, firstForm, isWritten, withType } from './auditForm';
import { type AuditLists, offeredTypes } from './lists';
import { TypeStep } from './TypeStep';

/** By the project that the user came from: null before the first entry. */
const forms = ownWork<AuditForm | null>(null, 'audit', kept => (kept && isWritten(kept) ? kept : null));

export function AuditPage({ lists: loaded, pid }: { lists: AuditLists; pid: number }) {
  const lists = { ...loaded, today: useLatestDay(loaded.today) };
  const store = forms(pid);
  const form = useLive(store) ?? firstForm(lists, pid);
  const forget = () => store.write(null);
  useLeaveGuard(isWritten(form), { forget });
  useEffect(
    () => () => {
      const left = store.read();
      if (left && !isWritten(left)) store.write(null);
    },
    [store],
  );

  const types = offeredTypes(lists);
  if (!types.length) {
    return (
      <Screen>
        <Note icon="lock">
          {t('Kendi denetiminizi başlatma yetkiniz yok. Size atanan denetimler “Denetimlerim”de.')}
        </Note>
      </Screen>
    );
  }
  if (!form.type) {
    return <TypeStep types={types} stale={lists.stale} onChoose={type => store.write(withType(form, type, lists))} />;
  }
  function edit(change: (form: AuditForm) => AuditForm) {
    const now = store.read() ?? form;
    store.write(change(isWritten(now) ? now : { ...now, begun: stamp('') }));
  }
  return (
    <AuditFields
      type={form.type}
      form={form}
      lists={lists}
      pid={pid}
      edit={edit}
      // By now he may be at another one.
      onSaved={() => store.read()?.key === form.key && forget()}
    />
  );
}
