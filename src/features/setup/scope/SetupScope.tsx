import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import { UnsavedBar } from '@/kit/UnsavedBar';
import { useNews } from '@/kit/useNews';
import { usePageSheet } from '@/kit/useSheet';
import { NewerNote } from '@/shared/forms/NewerNote';
import { useHere } from '@/shell/nav/route';
import { nameIn } from '../base/names';
import { SetupPage } from '../base/SetupPage';
import { ScopeWeights } from '../payWeights/ScopeWeights';
import { AreaCard } from './AreaCard';
import { Areas } from './Areas';
import { isSumBad, scopeActive, scopeIdle, scopeStatus, scopeTotal } from './model';
import { Preview } from './Preview';
import { ScopeHead } from './ScopeHead';
import { Shipping } from './Shipping';
import { Templates } from './Templates';
import { idleText, useScope } from './useScope';

/** What a project covers: its areas, the steps of work in them, and what each counts. */
export default function SetupScope() {
  const { pid } = useHere();
  return <Scope key={pid} pid={pid} />;
}

function Scope({ pid }: { pid: number }) {
  const scope = useScope(pid);
  const { query, record, model, uses, changes, newer, edit } = scope;
  const isDirty = changes > 0;
  const [news, tell] = useNews();
  const [sheet, show, close] = usePageSheet<{ is: 'templates' | 'weights' }>(`scope ${pid}`);
  const { shareBad } = scopeStatus(model);
  const active = scopeActive(model);
  const wrong = active.find(({ key }) => isSumBad(model, key));
  const isOver = record.durum === 'tamamlandi';
  const mayEdit = record.can && !isOver;

  async function save() {
    const reply = await scope.save();
    if (!reply) return;
    const n = Number(reply.notified);
    tell(n > 0 ? `${wt('kur.st.saved')} ${wt('kur.st.notified', { n })}` : wt('kur.st.saved'));
  }

  async function adopt() {
    await scope.adopt();
    tell(wt('kur.st.saved'));
  }

  /** What stands in the way of saving, else what saving will do. */
  function barText() {
    if (shareBad) return wt('kur.st.bar_share');
    if (wrong) return `${wt('kur.st.bar_sum')} ${nameIn(wrong)}: ${percentText(scopeTotal(model, wrong.key), 1)}`;
    const idle = scopeIdle(model);
    if (idle) return idleText(idle);
    if (newer !== undefined) return t('Bu arada başkası kaydetti');
    return wt(record.durum === 'hazirlik' ? 'kur.st.bar_recalc' : 'kur.st.bar_running');
  }

  return (
    <>
      <SetupPage
        pid={pid}
        step="scope"
        q={query}
        mayEdit={() => mayEdit}
        footer={
          isDirty && (
            <UnsavedBar count={changes} text={barText()} title={wt('kur.save')} save={save} drop={() => scope.drop()} />
          )
        }
      >
        {() => (
          <>
            <ScopeHead
              {...{ pid, record, model, isDirty, mayEdit, edit }}
              onAdopt={adopt}
              onTemplates={() => show({ is: 'templates' })}
              onWeights={() => show({ is: 'weights' })}
            />
            <NewerNote text={newer} onDrop={() => scope.drop()} />
            <Areas pid={pid} model={model} mayEdit={mayEdit} edit={edit} />
            {active.map((area, i) => (
              <AreaCard
                key={area.key}
                {...{ pid, area, model, uses, mayEdit, edit }}
                words={record.dict}
                isFirst={i === 0}
                isLast={i === active.length - 1}
              />
            ))}
            <Shipping model={model} mayEdit={mayEdit} edit={edit} />
            <Preview model={model} />
            {sheet?.is === 'templates' && (
              <Templates {...{ pid, query, model, uses, isDirty, edit }} tell={tell} onClose={close} />
            )}
            {sheet?.is === 'weights' && (
              <ScopeWeights
                pid={pid}
                isOver={isOver}
                onClose={close}
                onDone={() => {
                  close();
                  tell(wt('kur.saved'));
                }}
              />
            )}
          </>
        )}
      </SetupPage>
      {news}
    </>
  );
}
