import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { LinkList } from '@/shared/rich/LinkList';
import { openHref } from '@/shell/links/openHref';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import type { SetupRecord, SetupStep } from '../base/records';

/** Steps that are pages of other areas. */
const PAGES: Record<string, string> = {
  team: 'project_team.php?pid=',
  schedule: 'schedule.php?pid=',
  stages: 'asamalar.php?pid=',
  equipment: 'purchasing.php?pid=',
  risks: 'risks.php?tpl=1&pid=',
};

export const hrefOf = (pid: number, key: string) =>
  PAGES[key] ? `/${PAGES[key]}${pid}` : `/project_setup.php?pid=${pid}&step=${key}`;

/** These are done on the page with all steps. */
const HERE = ['info', 'resp'];

export const hasOwnPage = (step: string, { steps }: SetupRecord) =>
  !HERE.includes(step) && steps.some(({ key }) => key === step);

/** `a` of `b` required steps are done. */
export function requiredDone({ steps }: SetupRecord) {
  const required = steps.filter(step => step.required);
  return { a: required.filter(({ done }) => done).length, b: required.length };
}

export const missingText = ({ remaining }: SetupRecord) => remaining.map(key => wt(`kur.s.${key}`)).join(', ');

type Props = { pid: number; step: string; setup: SetupRecord };

/** The steps of the setup: the one that is open with the next that is missing, or all. */
export function StepList({ pid, step, setup }: Props) {
  const [isWhole, setWhole] = useState(false);
  const leave = useLeaveScreen();
  const mayOpen = useMayOpen();
  const next = setup.remaining.find(key => key !== step);
  const rows = setup.steps.map((each, i) => ({ ...each, badge: i + 1 }));

  async function show(key: string) {
    if (key === step || (await leave(() => router.setParams({ step: key })))) setWhole(false);
  }

  /** Nowhere for whoever was let into the setup alone: some steps are pages of other areas. */
  function wayTo(key: string) {
    if (HERE.includes(key)) return () => show(key);
    const href = hrefOf(pid, key);
    return mayOpen(href) ? () => leave(() => openHref(href, wt(`kur.s.${key}`))) : undefined;
  }

  return (
    <Panel
      title={wt('kur.steps')}
      lead={wt('kur.req_short', requiredDone(setup))}
      extra={
        <Button
          sm
          iconRight
          aria-expanded={isWhole}
          title={wt(isWhole ? 'kur.steps_less' : 'kur.steps_all')}
          onPress={() => setWhole(!isWhole)}
        />
      }
    >
      <LinkList
        rows={rows
          .filter(({ key }) => isWhole || key === step || key === next)
          .map(({ key, badge, ...state }) => ({
            key,
            badge,
            title: wt(`kur.s.${key}`),
            // A step that is done has another word at its end.
            sub: state.done && state.required ? wt('kur.req') : undefined,
            onPress: wayTo(key),
            right: <StepState {...state} />,
          }))}
      />
    </Panel>
  );
}

function StepState({ required, done }: Omit<SetupStep, 'key'>) {
  if (done) return <Tag tone="done" text={wt('kur.done')} style={styles.state} />;
  return required ? <Tag tone="soon" text={wt('kur.req')} style={styles.state} /> : null;
}

const styles = StyleSheet.create({ state: { alignSelf: 'center' } });
