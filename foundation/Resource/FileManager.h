#pragma once
#include "engine/tasks/Task.h"
#include "foundation/Resource/ResourceInfo.h"
#include <iosfwd>

namespace AOT::Resource {

// Each level includes those before it. Size counts only for a record that has one.
ENUM(VerifyLevel, Exists, Size, MD5)

// Where resource files lie, and whether they can be used.
namespace FileManager {

// The storage root: "resources" in the data folder.
std::string StorgePath();
std::string GetFullPath(const ResourceInfo& file);

// Files are named relative to the load model's root.
std::string GetFullPath(const std::string& file, LoadModel model);
bool Exists(const std::string& file, LoadModel model);
// 0 for a file that is not there.
int64_t GetFileSize(const std::string& file, LoadModel model);
// A file that cannot be read raises FileError.
std::string ReadAllBytes(const std::string& file, LoadModel model);
std::unique_ptr<std::istream> Read(const std::string& file, LoadModel model);

// Ends inside the call, unless a digest is to be made: that is done on a worker thread.
Task<bool> Verify(ResourceInfo file, VerifyLevel level);

} // namespace FileManager

} // namespace AOT::Resource
