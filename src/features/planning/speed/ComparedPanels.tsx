import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { EmptyText } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { BarsChart, Legend } from '@/shared/charts/native';
import { Loading } from '@/ui/Loading';
import type { ComparedProject, PieceSpeed, SpeedComparison } from './records';
import { AREAS } from './series';
import { areaName, COLORS, tonnesOf } from './words';

const rowsChart = () => ({ horizontal: true, legend: false, unit: wt('sp.kgh'), dec: 0 });

/** Light pieces against heavy ones. */
export function PiecesPanel({ pieces }: { pieces: PieceSpeed[] }) {
  return (
    <Panel title={wt('sp.pieces')} lead={wt('sp.pc_hint')}>
      {pieces.length ? (
        <BarsChart
          o={{
            ...rowsChart(),
            labels: pieces.map(piece => wt(`sp.pc.${piece.class}`)),
            notes: pieces.map(({ area, kg, hours }) =>
              dotted(areaName(area), `${tonnesOf(kg)} t`, `${numberText(hours, 1)} ${wt('common.hours')}`),
            ),
            series: [
              {
                name: wt('sp.c_speed'),
                values: pieces.map(({ speed }) => speed),
                colors: pieces.map(({ area }) => COLORS[area]),
              },
            ],
            title: wt('sp.pieces'),
          }}
        />
      ) : (
        <EmptyText>{wt('sp.no_data')}</EmptyText>
      )}
    </Panel>
  );
}

type Props = { pid: number; comparison: SpeedComparison | null; isLoading: boolean };

/** Other projects, those of about the same size together. */
export function ComparisonPanel({ pid, comparison, isLoading }: Props) {
  const projects = comparison?.projects ?? [];
  const sizes = (['s', 'm', 'l'] as const).filter(size => projects.some(({ size_class }) => size_class === size));
  const labelW = Math.min(170, 24 + Math.max(0, ...projects.map(widthOf)));
  return (
    <Panel flush title={wt('sp.compare')} lead={wt('sp.cmp_hint')}>
      <Sec last>
        <Legend items={AREAS.map(area => ({ name: areaName(area), color: COLORS[area], box: true }))} />
      </Sec>
      {sizes.map(size => (
        <Sec key={size} last title={wt(`sp.sz.${size}`)}>
          <ProjectsChart pid={pid} labelW={labelW} projects={projects.filter(project => project.size_class === size)} />
        </Sec>
      ))}
      {!sizes.length && (isLoading ? <Loading /> : <EmptyText>{wt('sp.no_data')}</EmptyText>)}
    </Panel>
  );
}

const labelOf = ({ number, name }: ComparedProject) => number || name || '';

/** A long name runs out of the picture: the weight comes first. */
const noteOf = ({ number, name, total_t }: ComparedProject) => dotted(`${numberText(total_t, 1)} t`, number && name);

const widthOf = (project: ComparedProject) => Math.max(6.5 * labelOf(project).length, 5.8 * noteOf(project).length);

type ChartProps = { pid: number; labelW: number; projects: ComparedProject[] };

function ProjectsChart({ pid, labelW, projects }: ChartProps) {
  const own = projects.findIndex(({ id }) => Number(id) === pid);
  return (
    <BarsChart
      o={{
        ...rowsChart(),
        labelW,
        labels: projects.map((project, i) => dotted(labelOf(project), i === own && wt('sp.this'))),
        notes: projects.map(noteOf),
        highlight: own < 0 ? null : own,
        series: AREAS.map(area => ({
          name: areaName(area),
          color: COLORS[area],
          values: projects.map(({ areas }) => areas[area].kg_h),
        })),
        title: wt('sp.compare'),
      }}
    />
  );
}
