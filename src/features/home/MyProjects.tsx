import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { SegTabs } from '@/kit/SegTabs';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { BlockCard } from './BlockCard';
import { PhaseLine } from './PhaseLine';
import { ProjectRow } from './ProjectRow';
import type { HomeData } from './records';

type Tab = 'a' | 's' | 'd';

export function MyProjects({ home }: { home: HomeData }) {
  const [chosen, setTab] = useState<Tab>('a');
  const { projects, serials, serial_t, done, all_link } = home;

  const tabs: [Tab, string][] = [['a', `${wt('hm.t_projects')} ${projects.length}`]];
  if (serials.length || serial_t?.mgr) tabs.push(['s', `${serial_t?.tab} ${serials.length}`]);
  tabs.push(['d', `${wt('hm.t_done')} ${done.length}`]);
  // The series may be gone after a reload.
  const tab = tabs.some(([each]) => each === chosen) ? chosen : 'a';

  return (
    <BlockCard
      flush
      icon="line"
      title={wt('sh.my_projects')}
      link={all_link === false ? undefined : { label: wt('hm.all_projects'), href: '/projects' }}
    >
      <SegTabs sm options={tabs} value={tab} onChange={setTab} style={styles.tabs} />
      {tab === 'a' && <Running home={home} />}
      {tab === 's' && <SeriesList home={home} />}
      {tab === 'd' && <Done home={home} />}
    </BlockCard>
  );
}

function Running({ home: { projects, phases, lens, admin } }: { home: HomeData }) {
  if (!projects.length) {
    return (
      <Nothing
        text={admin ? wt('home.no_projects_admin') : wt('home.no_projects')}
        button={admin && wt('home.first_project')}
        href="/projects.php"
      />
    );
  }
  return projects.map(project => {
    const { id, no, val, note, note_tone, steel, phase, end, fc, fc_bad } = project;
    // The project as a whole stands elsewhere: the figure of an area says so.
    const area = lens === 'shop' ? wt('pf.shop') : lens === 'site' ? wt('pf.site') : '';
    return (
      <ProjectRow
        key={id}
        {...project}
        code={no}
        spoken={val && `${area} ${val}`.trim()}
        right={
          <>
            {!!val && !!area && <TrText style={WT.note}>{area}</TrText>}
            {!!val && <TrText style={styles.value}>{val}</TrText>}
            {!!note && (
              <TrText style={[styles.note, note_tone === 'late' && styles.late, note_tone === 'ok' && styles.ok]}>
                {note}
              </TrText>
            )}
          </>
        }
      >
        {steel && <PhaseLine phases={phases} phase={phase} />}
        {!!end && (
          <TrText style={WT.note}>
            {end}
            {'  '}
            <TrText style={fc_bad && styles.late}>{fc}</TrText>
          </TrText>
        )}
      </ProjectRow>
    );
  });
}

function SeriesList({ home: { serials, serial_t } }: { home: HomeData }) {
  return (
    <>
      {!serials.length && <Nothing text={serial_t?.empty} button={serial_t?.open} href="/seri_uretim.php?new=1" />}
      {serials.map(series => (
        <ProjectRow
          key={series.id}
          {...series}
          client={series.loc}
          right={<TrText style={styles.go}>{series.go}</TrText>}
        />
      ))}
      <Footnote text={serial_t?.hint} />
    </>
  );
}

function Done({ home: { done } }: { home: HomeData }) {
  if (!done.length) return <Nothing text={wt('hm.no_done')} />;
  return (
    <>
      {done.map(project => (
        <ProjectRow
          key={project.id}
          {...project}
          code={project.no}
          right={
            <>
              <TrText style={WT.cond}>{project.on}</TrText>
              <TrText style={WT.note}>{wt('hm.readonly')}</TrText>
            </>
          }
        />
      ))}
      <Footnote text={wt('hm.done_hint')} />
    </>
  );
}

type NothingProps = { text?: string; button?: string | false; href?: string };

const Nothing = ({ text, button, href }: NothingProps) => (
  <View style={styles.nothing}>
    <TrText style={[WT.text, { color: W.mut }]}>{text}</TrText>
    {button && <Button kind="pri" title={button} onPress={() => openHref(href, button)} />}
  </View>
);

const Footnote = ({ text }: { text?: string }) => <TrText style={[WT.note, styles.footnote]}>{text}</TrText>;

const styles = StyleSheet.create({
  tabs: { margin: 12 },
  value: { ...WT.h1, color: W.ink },
  note: { ...WT.note, textAlign: 'right' },
  late: { color: W.red },
  ok: { color: W.ok },
  go: { ...WT.link, textDecorationLine: 'none' },
  nothing: { alignItems: 'flex-start', gap: 12, paddingHorizontal: 14, paddingTop: 4, paddingBottom: 16 },
  footnote: { paddingHorizontal: 14, paddingVertical: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
});
