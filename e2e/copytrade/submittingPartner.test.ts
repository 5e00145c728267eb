/*
 * Runs the partner flows as a test file of their own.
 */
import { partnerFlows } from '../flows'
import { testFlows } from '../submitting'

testFlows(partnerFlows)
