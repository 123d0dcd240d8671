import { StyleSheet, View } from 'react-native';
import { dotted } from '@/core/texts';
import { Fact, FactList } from '@/kit/Fact';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tabs } from '@/kit/Tabs';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import type { ManagementHost } from '../host';
import { tagTone, textTone } from '../levels';
import type { Block, BlockLink, BlockOf } from '../records';
import { Actions } from '../risks/Actions';
import { Follow } from '../risks/Follow';
import { Warn } from '../risks/Warn';
import { Bars, Capacity, Compared, Legend } from './Bars';
import { Filters } from './Filters';
import { Group } from './Group';
import { BadgeTag, ChipTag, ManagementCard, Pills, PillTag } from './ManagementCard';
import { cleaned, viewAddress } from './query';
import { Table } from './Table';

type Props = { host: ManagementHost; blocks: Block[] };

/** What the server has laid out, from the top. */
export function Blocks({ host, blocks }: Props) {
  const keys = keysOf(blocks);
  return (
    <View style={styles.blocks}>
      {blocks.map((block, i) => (
        <AnyBlock key={keys[i]} {...{ host, block }} />
      ))}
    </View>
  );
}

/** By name, so that an answer or an open group doesn't pass to the next one when a block is gone after a reload. */
function keysOf(blocks: Block[]) {
  const names = blocks.map(block => `${block.t} ${('title' in block && block.title) || ''}`);
  return names.map((name, i) => `${name} ${names.indexOf(name) === i ? '' : i}`);
}

function AnyBlock({ host, block }: { host: ManagementHost; block: Block }) {
  switch (block.t) {
    case 'kpis':
      return <Figures {...block} />;
    case 'tabs':
      return <ViewTabs {...{ host, block }} />;
    case 'panel':
      return (
        <Panel>
          <Blocks host={host} blocks={block.kids} />
        </Panel>
      );
    case 'area':
      return (
        <ManagementCard host={host}>
          <Blocks host={host} blocks={block.kids} />
        </ManagementCard>
      );
    case 'group':
      return (
        <Group host={host} group={block}>
          <Blocks host={host} blocks={block.kids} />
        </Group>
      );
    case 'filters':
      return <Filters {...{ host, block }} />;
    case 'cats':
      return <Categories {...{ host, block }} />;
    case 'row':
      return <Entry {...{ host, block }} />;
    case 'table':
      return <Table host={host} table={block} />;
    case 'h':
      return <Heading {...block} />;
    case 'title':
      return (
        <View style={styles.texts}>
          <TrText role="heading" style={WT.h2}>
            {block.title}
          </TrText>
          {!!block.sub && <TrText style={WT.note}>{block.sub}</TrText>}
          <Pills pills={block.pills} />
        </View>
      );
    case 'note':
      return (
        <View style={styles.texts}>
          <TrText style={[WT.note, textTone(block.tone)]}>{block.text}</TrText>
          {!!block.links?.length && (
            <Row style={styles.links}>
              {block.links.map((link, i) => (
                <BlockLinkText key={i} {...{ host, link }} />
              ))}
            </Row>
          )}
        </View>
      );
    case 'norisk':
      return (
        <ManagementCard host={host} isQuiet>
          <TrText style={WT.bodyB}>{block.title}</TrText>
          {!!block.sub && <TrText style={WT.note}>{block.sub}</TrText>}
          {block.items.map((texts, i) => (
            <TrText key={i} style={WT.text}>
              {dotted(...texts)}
            </TrText>
          ))}
        </ManagementCard>
      );
    case 'kbars':
      return <Compared {...block} />;
    case 'bars':
      return <Bars {...block} />;
    case 'cap':
      return <Capacity {...block} />;
    case 'legend':
      return <Legend items={block.items} />;
    case 'check':
      return <Checked {...{ host, block }} />;
    case 'dl':
      return (
        <FactList>
          {block.items.map(({ k, v, chip }, i) => (
            <Fact key={i} half label={k} value={v}>
              {chip && (
                <Row>
                  <ChipTag chip={chip} />
                </Row>
              )}
            </Fact>
          ))}
        </FactList>
      );
    case 'link':
      return <BlockLinkText host={host} link={block} />;
    case 'actions':
      return <Actions {...{ host, block }} />;
    case 'warn':
      return <Warn {...{ host, block }} />;
    case 'follow':
      return <Follow {...{ host, block }} />;
    default:
      return null;
  }
}

const BlockLinkText = ({ host, link }: { host: ManagementHost; link: BlockLink }) => (
  <MoreLink title={link.text ?? ''} onPress={() => host.open(link)} />
);

const Figures = ({ items }: BlockOf<'kpis'>) => (
  <KpiGrid
    style={{ marginBottom: 0 }}
    items={items.map(({ label, value, tone, sub }) => ({
      label,
      main: [[value]],
      bad: tone === 'bad',
      subs: [{ t: sub }],
    }))}
  />
);

function ViewTabs({ host, block: { items } }: { host: ManagementHost; block: BlockOf<'tabs'> }) {
  // The pressed one at once, though its blocks are still on their way.
  const pressed = items.findIndex(({ q }) => q && viewAddress(cleaned(q)) === viewAddress(host.query));
  const chosen = pressed < 0 ? items.findIndex(({ on }) => on) : pressed;
  return (
    <Tabs
      tight
      options={items.map(({ label, badge }, i) => [i, label, badge?.n, tagTone(badge?.c) === 'bad'])}
      value={Math.max(0, chosen)}
      onChange={i => host.open(items[i] ?? {})}
    />
  );
}

const Categories = ({ host, block }: { host: ManagementHost; block: BlockOf<'cats'> }) => (
  <Row style={styles.categories}>
    {block.items.map((item, i) => (
      <ManagementCard key={i} host={host} link={item} isOn={!!item.on} style={styles.category}>
        <Row>
          <TrText style={[WT.bodyB, styles.grow]}>{item.label}</TrText>
          <BadgeTag badge={item.badge} />
        </Row>
        {!!item.sub && <TrText style={WT.note}>{item.sub}</TrText>}
      </ManagementCard>
    ))}
  </Row>
);

const Entry = ({ host, block }: { host: ManagementHost; block: BlockOf<'row'> }) => (
  <ManagementCard host={host} link={block} style={[styles.line, styles.top]}>
    {block.n != null && <TrText style={[WT.note, styles.number]}>{block.n}</TrText>}
    <View style={[styles.texts, styles.grow]}>
      <TrText style={WT.bodyB}>{block.title}</TrText>
      {!!block.sub && <TrText style={WT.note}>{block.sub}</TrText>}
      <Pills pills={block.pills} />
    </View>
    <BadgeTag badge={block.badge} />
  </ManagementCard>
);

const Heading = ({ lvl, text, badge, pill, sub }: BlockOf<'h'>) => (
  <View style={styles.texts}>
    <Row>
      <TrText role="heading" style={(lvl ?? 3) <= 2 ? WT.h2 : WT.h3}>
        {text}
      </TrText>
      <BadgeTag badge={badge} />
      <PillTag pill={pill} />
    </Row>
    {!!sub && <TrText style={WT.note}>{sub}</TrText>}
  </View>
);

const Checked = ({ host, block }: { host: ManagementHost; block: BlockOf<'check'> }) => (
  <ManagementCard host={host} style={styles.line}>
    <View style={[styles.dot, { backgroundColor: block.tone === 'ok' ? W.ok : W.soon }]} />
    <View style={[styles.texts, styles.grow]}>
      <TrText style={WT.bodyB}>{block.title}</TrText>
      {!!block.sub && <TrText style={WT.note}>{block.sub}</TrText>}
    </View>
    {!!block.link?.text && <BlockLinkText host={host} link={block.link} />}
  </ManagementCard>
);

const styles = StyleSheet.create({
  blocks: { gap: 12 },
  texts: { gap: 4 },
  links: { columnGap: 16 },
  categories: { alignItems: 'stretch' },
  category: { justifyContent: 'center', flexGrow: 1, flexBasis: '47%' },
  grow: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  top: { alignItems: 'flex-start' },
  number: { minWidth: 18 },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
