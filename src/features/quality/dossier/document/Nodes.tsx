import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { dossierFilePath } from '../model/paths';
import { type DossierCell, dossierTable } from '../model/table';
import { type DossierNode, dossierText, isBlank } from '../model/tree';
import { Entry, entries } from './Entry';
import { Photo } from './Photo';

// The elements of the dossier's page, drawn with the app's own texts, pictures and buttons.

type NodeProps = { pid: number; node: DossierNode };

/** Between two of them, and never at an end: what is around may have its own line there. */
const ruleAbove = (isBetween: boolean, color: string) => isBetween && { borderTopWidth: 1, borderTopColor: color };

const isHeading = ({ tag }: DossierNode) => /^h[1-6]$/.test(tag);

const IN_LINE = ['#text', 'span', 'b', 'strong', 'small', 'em', 'i', 'br'];
const isInLine = ({ tag }: DossierNode) => IN_LINE.includes(tag);

const classesOf = ({ attrs }: DossierNode) => (attrs.class ?? '').split(/\s+/);

function colorOf(node: DossierNode) {
  const classes = classesOf(node);
  const isOneOf = (...names: string[]) => names.some(name => classes.includes(name));
  if (isOneOf('late', 'failed', 'c-f')) return styles.bad;
  return isOneOf('ok', 'passed', 'c-p') && styles.good;
}

const LOOKS: Record<string, object> = {
  b: { fontFamily: F.sb },
  strong: { fontFamily: F.sb },
  small: WT.cap,
  th: WT.cap,
};

/** A piece of a line. Where the page breaks its own lines means nothing. */
function inLine(node: DossierNode, place: number): ReactNode {
  const { tag, text, children } = node;
  if (tag === '#text') return text?.replace(/\s+/g, ' ');
  if (tag === 'br') return '\n';
  return (
    <TrText key={place} style={[LOOKS[tag], colorOf(node)]}>
      {children.map(inLine)}
    </TrText>
  );
}

const Paragraph = ({ nodes, of }: { nodes: DossierNode[]; of?: DossierNode }) => (
  <TrText style={[WT.body, of && [LOOKS[of.tag], colorOf(of)]]}>{nodes.map(inLine)}</TrText>
);

/** Texts and elements side by side: what belongs to one line becomes one paragraph. */
export function Nodes({ pid, nodes }: { pid: number; nodes: DossierNode[] }) {
  const runs: DossierNode[][] = [];
  for (const node of nodes) {
    const run = runs.at(-1);
    if (run?.[0] && isInLine(run[0]) && isInLine(node)) run.push(node);
    else runs.push([node]);
  }
  const shown = runs.filter(run => !run.every(node => isInLine(node) && isBlank(node)));
  return shown.map((run, i) => {
    const [node] = run;
    if (!node || isInLine(node)) return <Paragraph key={i} nodes={run} />;
    const isBetween = !!shown[i - 1]?.some(before => !isHeading(before));
    return <Node key={i} pid={pid} node={node} isBetween={isBetween} />;
  });
}

function Node({ pid, node, isBetween = false }: NodeProps & { isBetween?: boolean }) {
  const { tag, children } = node;
  const classes = classesOf(node);
  if (tag === 'table') return <Table pid={pid} node={node} />;
  if (tag === 'img') return <Photo pid={pid} image={node} />;
  if (tag === 'a') return <Link pid={pid} node={node} />;
  if (isHeading(node)) {
    return (
      <TrText accessibilityRole="header" style={[WT.h2, styles.heading]}>
        {dossierText(node)}
      </TrText>
    );
  }
  if (isInLine(node)) return <Paragraph nodes={[node]} />;
  if (classes.includes('qd-toc') || classes.includes('qd-sign')) return <Lines pid={pid} node={node} />;
  if (!children.length) return null;
  if (children.every(isInLine)) return <Paragraph nodes={children} of={node} />;
  const isRecord = classes.includes('qd-rec') || tag === 'section';
  return (
    <View style={[styles.block, isRecord && [styles.record, ruleAbove(isBetween, W.ln)]]}>
      <Nodes pid={pid} nodes={children} />
    </View>
  );
}

/** A photo, a file to open, or nothing but its text. */
function Link({ pid, node }: NodeProps) {
  const image = node.children.find(({ tag }) => tag === 'img');
  if (image) return <Photo pid={pid} image={image} link={node} />;
  const text = dossierText(node).trim();
  const file = dossierFilePath(node.attrs.href);
  if (!file) return <TrText style={WT.body}>{text}</TrText>;
  return (
    <Button
      sm
      icon="clip"
      title={text || node.attrs.title || '—'}
      onPress={() => openHref(file)}
      style={styles.button}
    />
  );
}

/** The contents and the signatures: an entry a line. */
const Lines = ({ pid, node }: NodeProps) => (
  <View>
    {node.children
      .filter(child => !isBlank(child))
      .map((child, i) => (
        <View key={i} style={[styles.line, ruleAbove(i > 0, W.ln2)]}>
          {(child.children.length ? child.children : [child]).map((part, place) => (
            <Node key={place} pid={pid} node={part} />
          ))}
        </View>
      ))}
  </View>
);

function Table({ pid, node }: NodeProps) {
  const rows = useMemo(() => dossierTable(node), [node]);
  return <LongRows stretch={8} rows={rows} draw={(cells, i) => <Row key={i} pid={pid} cells={cells} place={i} />} />;
}

const Row = ({ pid, cells, place }: { pid: number; cells: DossierCell[]; place: number }) => (
  <View style={[styles.row, ruleAbove(place > 0, W.ln2)]}>
    {cells
      .filter(({ node }) => !isBlank(node))
      .map(({ label, node, column }) => (
        <Entry key={column} label={label} text={dossierText(node).trim()}>
          <Node pid={pid} node={node} />
        </Entry>
      ))}
  </View>
);

const styles = StyleSheet.create({
  bad: { color: W.red },
  good: { color: W.ok },
  heading: { marginTop: 12 },
  block: { gap: 8 },
  record: { paddingVertical: 12 },
  button: { alignSelf: 'flex-start' },
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    columnGap: 8,
    paddingVertical: 8,
  },
  row: { ...entries, paddingVertical: 10 },
});
