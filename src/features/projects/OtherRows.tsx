import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { ProgBar } from '@/kit/ProgBar';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { type ProjectsHost, takeOut } from './host';
import { Actions, Line, ProjectRow, rowInset, TrashButton } from './ProjectRow';
import type { ArchivedProject, DoneProject, SerialBlock, Series, TrashedProject } from './records';

export function DoneRow({ project, host }: { project: DoneProject; host: ProjectsHost }) {
  const { id, type, completed, price, prog, can_life } = project;
  return (
    <ProjectRow project={project}>
      <TrText style={WT.note}>{type}</TrText>
      <Line>
        <Tag tone="done" text={completed || t('Tamamlandı')} />
        {!!price && <TrText style={[WT.bodyB, styles.end]}>{price}</TrText>}
      </Line>
      {prog && <ProgBar pct={prog.pct} text={prog.txt} />}
      {can_life && (
        <Actions>
          <ChangeButton
            title={t('Yeniden aç')}
            question={t('Proje yeniden açılsın mı? Önceki aşamasına döner ve aktif listelerde görünür.')}
            from="done"
            change={{ action: 'reopen', id, back: '/projects.php' }}
            host={host}
          />
          <TrashButton project={project} host={host} />
        </Actions>
      )}
    </ProjectRow>
  );
}

export function ArchivedRow({ project, host }: { project: ArchivedProject; host: ProjectsHost }) {
  const { id, phase, archived, can_arch, can_del } = project;
  return (
    <ProjectRow project={project}>
      <Line>
        <Tag text={phase} />
        <TrText style={[WT.note, styles.text]}>{`${t('Arşive alındı')} ${archived}`}</TrText>
      </Line>
      {(can_arch || can_del) && (
        <Actions>
          {can_arch && (
            <ChangeButton
              title={t('Arşivden çıkar')}
              question={t('Proje arşivden çıkarılsın mı? Kaldığı aşamaya döner ve aktif listelerde görünür.')}
              from="archive"
              change={{ action: 'unarchive', id }}
              host={host}
            />
          )}
          {can_del && <TrashButton project={project} host={host} />}
        </Actions>
      )}
    </ProjectRow>
  );
}

export const SeriesRow = ({ series, L }: { series: Series; L: SerialBlock['L'] }) => (
  <ProjectRow project={series} title={`${series.no} · ${series.name}`}>
    <Line>
      <Tag tone={series.closed ? 'mut' : 'prog'} text={series.closed ? L.closed : L.active} />
      <TrText style={[WT.note, styles.text]}>{series.loc}</TrText>
    </Line>
  </ProjectRow>
);

export function TrashRow({ project, host }: { project: TrashedProject; host: ProjectsHost }) {
  const { id, name, no, at, by, confirm_no } = project;
  return (
    <View style={rowInset}>
      <TrText style={[WT.body, styles.name]}>{no ? `${name} · ${no}` : name}</TrText>
      <TrText style={WT.note}>{t('Silindi: {d}', { d: at }) + (by ? ` · ${by}` : '')}</TrText>
      <Actions>
        {host.data.admin && (
          <Button
            sm
            kind="ghost"
            title={t('Kalıcı sil')}
            onPress={() => host.askDeletion({ purge: true, project: { id, name, no: confirm_no } })}
          />
        )}
        <ChangeButton
          title={t('Geri getir')}
          question={t('Proje geri getirilsin mi?')}
          from="trash"
          change={{ action: 'restore', id }}
          host={host}
        />
      </Actions>
    </View>
  );
}

type ChangeProps = {
  title: string;
  question: string;
  from: Parameters<typeof takeOut>[1];
  change: Parameters<typeof takeOut>[2];
  host: ProjectsHost;
};

/** Sends a change once the user has said yes to it. */
function ChangeButton({ title, question, from, change, host }: ChangeProps) {
  async function ask() {
    if (await confirm(question, '', title)) host.after(await takeOut(host, from, change));
  }
  return <Button sm title={title} onPress={ask} />;
}

const styles = StyleSheet.create({
  text: { flex: 1 },
  end: { flex: 1, textAlign: 'right' },
  name: { fontFamily: F.sb },
});
