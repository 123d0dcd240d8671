import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { fmtD } from '@/core/dates';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { SearchBox } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DataPage } from '@/shell/frame/DataPage';
import { LongPage } from '@/shell/frame/LongPage';
import { PageHead } from '@/shell/frame/PageHead';
import type { TextsQuery } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { photoCount } from './captions';
import { isFound } from './content';
import { type PhotoProjectRow, readPhotoProjects } from './records';
import { Thumb } from './Thumb';

type Row = { is: 'heading'; key: string; text: string } | { is: 'project'; key: string; project: PhotoProjectRow };

const MANY = 6;

type Props = { dict: TextsQuery; onChoose: (pid: number) => void };

export function ProjectList({ dict, onChoose }: Props) {
  const list = useData(() => api('/api/fotograflar.php?a=projects').then(readPhotoProjects), [], { key: 'photos' });
  const [query, setQuery] = useState('');

  const title = <PageHead title={wt('fo.title') || ' '} />;
  if (!list.data || !dict.ready) {
    return <DataPage q={{ ...list, err: list.err && wt('fo.err_load') }} dict={dict} head={title} />;
  }

  const { projects } = list.data;
  const found = projects.filter(({ no = '', name }) => isFound(`${no} ${name}`, query));
  const rows = [
    ...section(
      wt('fo.f_active'),
      found.filter(({ done }) => !done),
    ),
    ...section(
      wt('fo.f_done'),
      found.filter(({ done }) => done),
    ),
  ];
  const head = (
    <>
      {title}
      {projects.length > MANY && <SearchBox value={query} onChangeText={setQuery} placeholder={wt('fo.search_p')} />}
      {!rows.length && (
        <Panel style={styles.empty}>
          <EmptyList none={wt('fo.no_projects')} noMatch={wt('fo.no_match')} done={null} hasAny={projects.length > 0} />
        </Panel>
      )}
    </>
  );
  return (
    <LongPage
      head={head}
      rows={rows}
      draw={row =>
        row.is === 'heading' ? (
          <TrText role="heading" style={[WT.h3, styles.heading]}>
            {row.text}
          </TrText>
        ) : (
          <ProjectCard project={row.project} onPress={() => onChoose(row.project.id)} />
        )
      }
      err={list.err && wt('fo.err_load')}
      refreshing={list.refreshing}
      onRefresh={list.refresh}
    />
  );
}

const section = (title: string, projects: PhotoProjectRow[]): Row[] =>
  projects.length
    ? [
        { is: 'heading', key: title, text: `${title} ${projects.length}` },
        ...projects.map(project => ({ is: 'project' as const, key: String(project.id), project })),
      ]
    : [];

function ProjectCard({ project, onPress }: { project: PhotoProjectRow; onPress: () => void }) {
  const { id, no, name, n, last, thumbs } = project;
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.card, pressed && styles.pressed]}>
      {!!no && <TrText style={WT.note}>{no}</TrText>}
      <TrText style={WT.bodyB}>{name}</TrText>
      <TrText style={WT.text}>
        {n ? dotted(photoCount(n), last && wt('fo.last', { d: fmtD(last) })) : wt('fo.no_photos')}
      </TrText>
      {thumbs.length > 0 && (
        <View style={styles.thumbs}>
          {thumbs.map(photo => (
            <Thumb key={photo} pid={id} photo={photo} side={64} />
          ))}
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  empty: { marginTop: 12 },
  heading: { marginTop: 14, marginBottom: 8 },
  card: {
    gap: 2,
    marginBottom: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  pressed: { backgroundColor: W.press },
  thumbs: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 8 },
});
