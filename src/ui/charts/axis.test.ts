import { axisStep, scaleOf } from './axis'

test.each([
  [[125, 340, 876], 0.3, 240],
  [[1234, -567], 0.3, 300],
  [[-500, -100], 0.3, 150],
  [[25_000_075], 0.3, 6_000_000],
  [[1999], 0.5, 500],
  [[1.5], 0.3, 1],
  [[0.99, -0.5], 0.3, 0],
  [[], 0.3, 0],
  [[12, Number.NaN], 0.3, 0],
])('the step for %j with the factor %d is %d', (values, factor, step) => {
  expect(axisStep(values, factor)).toBe(step)
})

test('values beyond the outermost sections stay inside the plot, at the scale of the sections', () => {
  const axis = { step: 300, above: 6, labelOf: String }
  const { y, height, ticks } = scaleOf(axis, [2100, -150], { sectionHeight: 30 })
  expect(ticks).toEqual([1800, 1500, 1200, 900, 600, 300, 0])
  expect([y(2100), y(1800), y(0), y(-150), height]).toEqual([0, 30, 210, 225, 225])
})
