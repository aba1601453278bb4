#pragma once
#include "engine/tasks/Task.h"
#include "foundation/Resource/ResourceInfo.h"

namespace AOT::Resource {

// Each level includes those before it. Size counts only for a record that has one.
ENUM(VerifyLevel, Exists, Size, MD5)

// Where resource files lie, and whether they can be used.
namespace FileManager {

// The storage root: "resources" in the data folder.
std::string StorgePath();
std::string GetFullPath(const ResourceInfo& file);

// Ends inside the call, unless a digest is to be made: that is done on a worker thread.
Task<bool> Verify(ResourceInfo file, VerifyLevel level);

} // namespace FileManager

} // namespace AOT::Resource
