import './account'
import './client'
import './team'
