import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { sizeText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { useIsNarrow } from '../useIsNarrow';
import type { PlanFile } from './records';
import { planFileUrl } from './rules';

type Props = {
  pid: number;
  files: PlanFile[];
  /** Of the current version: to open one is what people come for. */
  /** Missing for those who may only read. */
  onDelete?: (file: PlanFile) => Promise<unknown>;
};

/** Files of the schedule: a table where it has room, else blocks. */
export function FileRows({ files, ...props }: Props) {
  const isNarrow = useIsNarrow();
  if (!isNarrow) return <ScrollTable variant="setup" sticky={false} rows={files} columns={columnsOf(props)} />;
  return files.map((file, i) => (
    <Sec key={file.id} last={i === files.length - 1} style={styles.block}>
      <FileName file={file} />
      <View>
        {FACTS.map(({ key, title, text }) => (
          <FactLine key={key} label={wt(title)} value={text(file)} />
        ))}
      </View>
      <Actions {...props} file={file} />
    </Sec>
  ));
}

const FACTS = [
  { key: 'version', title: 'zp.version', width: 75, text: ({ version }: PlanFile) => version },
  { key: 'by', title: 'zp.by', width: 145, text: ({ created_by }: PlanFile) => created_by },
  { key: 'date', title: 'zp.date', width: 100, text: ({ created_at }: PlanFile) => fmtD(created_at) },
  { key: 'size', title: 'zp.size', width: 80, num: true, text: ({ size }: PlanFile) => sizeText(size) },
];

const columnsOf = (props: Omit<Props, 'files'>): DataColumn<PlanFile>[] => [
  { key: 'name', title: wt('zp.file'), width: 210, render: file => <FileName file={file} /> },
  ...FACTS.map(({ title, text, ...column }) => ({ ...column, title: wt(title), render: text })),
  { key: 'actions', title: '', width: 255, render: file => <Actions {...props} file={file} sm /> },
];

const FileName = ({ file: { name, note } }: { file: PlanFile }) => (
  <View>
    <TrText style={WT.bodyB}>{name}</TrText>
    {!!note && <TrText style={WT.note}>{note}</TrText>}
  </View>
);

type ActionsProps = Omit<Props, 'files'> & { file: PlanFile; sm?: boolean };

function Actions({ pid, file, onDelete, sm }: ActionsProps) {
  const { id, name } = file;

  async function remove() {
    if (await confirm(wt('zp.del_q', { n: name }), '', wt('zp.del'), true)) await onDelete?.(file);
  }

  const open = (isDownload: boolean) => openSite(planFileUrl(pid, id, isDownload));
  return (
    <Row>
      <Button sm={sm} title={wt('zp.open')} onPress={() => open(false)} />
      <Button sm={sm} title={wt('zp.download')} onPress={() => open(true)} />
      {onDelete && <Button sm={sm} kind="ghost" icon="trash" a11y={`${wt('zp.del')}: ${name}`} onPress={remove} />}
    </Row>
  );
}

const styles = StyleSheet.create({ block: { gap: 10 } });
